using Festival.Bench;

if (args is ["gallery", .. var pages])
{
    Gallery.Run(pages);
    return;
}

if (args is ["player", .. var game])
{
    EarlyGame.Run(game);
    return;
}

if (args is ["month", .. var month])
{
    Month.Run(month);
    return;
}

if (args is ["guide", .. var guide])
{
    GuideWalk.Run(guide);
    return;
}

if (args is ["taps", .. var amounts])
{
    RandomTaps.Run(amounts);
    return;
}

if (args is ["picture", var file])
{
    TitlePicture.Take(file);
    return;
}

// dotnet run -c Release --project tests/Festival.Bench [part of a row's name]
string filter = args.FirstOrDefault() ?? "";
Console.WriteLine($"{"",-48}{"milliseconds",14}{"worst",14}{"KB allocated",14}");
foreach (var type in typeof(BenchRows).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BenchRows))).OrderBy(type => type != typeof(StartRows)).ThenBy(type => type.Name))
    ((BenchRows)Activator.CreateInstance(type)!).Run(filter);
