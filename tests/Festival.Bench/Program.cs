using Festival.Bench;

// dotnet run -c Release --project tests/Festival.Bench [name]
(string Name, Action Run)[] benches =
[
    ("tables", TablesBench.Run),
    ("interface", InterfaceBench.Run),
];

var chosen = benches.Where(bench => args.Length == 0 || args.Contains(bench.Name)).ToList();
foreach (var bench in chosen)
{
    Console.WriteLine(bench.Name);
    bench.Run();
}
if (chosen.Count > 0)
    return 0;
Console.Error.WriteLine($"Benches: {string.Join(", ", benches.Select(bench => bench.Name))}");
return 2;
// dotnet run -c Release --project tests/Festival.Bench [part of a row's name]
string filter = args.FirstOrDefault() ?? "";
Console.WriteLine($"{"",-48}{"milliseconds",14}{"KB allocated",14}");
foreach (var type in typeof(BenchRows).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BenchRows))).OrderBy(type => type.Name))
    ((BenchRows)Activator.CreateInstance(type)!).Run(filter);
