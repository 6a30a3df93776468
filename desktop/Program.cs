Console.WriteLine("The festival opens soon.");
