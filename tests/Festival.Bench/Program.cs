using Festival.Bench;

switch (args)
{
    case ["gallery", .. var pages]:
        Gallery.Run(pages);
        break;
    case ["player", .. var game]:
        EarlyGame.Run(game);
        break;
    case ["month", .. var month]:
        Month.Run(month);
        break;
    case ["guide", .. var guide]:
        GuideWalk.Run(guide);
        break;
    case ["taps", .. var amounts]:
        RandomTaps.Run(amounts);
        break;
    case ["picture", var file]:
        TitlePicture.Take(file);
        break;
    default:
        MeasureRows(args.FirstOrDefault() ?? "");
        break;
}

// dotnet run -c Release --project tests/Festival.Bench [part of a row's name]
static void MeasureRows(string filter)
{
    Console.WriteLine($"{"",-48}{"milliseconds",14}{"worst",14}{"KB allocated",14}");
    foreach (var type in typeof(BenchRows).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BenchRows))).OrderBy(type => type != typeof(StartRows)).ThenBy(type => type.Name))
        ((BenchRows)Activator.CreateInstance(type)!).Run(filter);
}
