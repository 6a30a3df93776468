using Festival.Bench;

// What each of them does, and with which arguments, stands at its class.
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
    case ["crowd", .. var length]:
        CrowdCheck.Run(length);
        break;
    case ["count", .. var festival]:
        CrowdCount.Run(festival);
        break;
    case ["figures"]:
        Figures.Run();
        break;
    case ["picture", var file]:
        TitlePicture.Take(file);
        break;
    default:
        MeasureRows(args.FirstOrDefault() ?? "");
        break;
}

// Without any of them: measures how long things take, or only those with a part of a name in theirs.
static void MeasureRows(string filter)
{
    Console.WriteLine($"{"",-48}{"milliseconds",14}{"worst",14}{"KB allocated",14}");
    foreach (var type in typeof(BenchRows).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BenchRows))).OrderBy(type => type != typeof(StartRows)).ThenBy(type => type.Name))
        ((BenchRows)Activator.CreateInstance(type)!).Run(filter);
}
