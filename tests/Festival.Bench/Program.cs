using Festival.Bench;

if (args is ["gallery", .. var pages])
{
    Gallery.Run(pages);
    return 0;
}

// dotnet run -c Release --project tests/Festival.Bench [name]
(string Name, Action Run)[] benches =
[
    ("tables", TablesBench.Run),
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
