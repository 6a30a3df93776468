using Festival.Bench;

if (args is ["gallery", .. var pages])
    Gallery.Run(pages);
else
    Console.WriteLine($"Usage: {Gallery.Usage}");
