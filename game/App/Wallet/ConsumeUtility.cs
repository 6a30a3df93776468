namespace Festival.Game;

/// <summary>Whether the map has enough spare electricity for a change.</summary>
public static class ConsumeUtility
{
    /// <summary>The first entry of a kind.</summary>
    public static T? Find<T>(List<ConsumeInfo>? consumption) where T : ConsumeInfo => consumption?.OfType<T>().FirstOrDefault();

    /// <param name="oldConsumeInfos">What the present level uses, which the change sets free.</param>
    /// <param name="extraPower">What comes along with it: the facilities of a new area.</param>
    public static bool Check(List<ConsumeInfo>? oldConsumeInfos, List<ConsumeInfo> newConsumeInfos, List<(ConsumeInfo? Old, ConsumeInfo New)>? outFailedList = null, int extraPower = 0)
    {
        bool fits = true;
        foreach (var consumption in newConsumeInfos)
        {
            var power = consumption as ConsumeInfo_Power ?? throw new ArgumentOutOfRangeException(nameof(newConsumeInfos), consumption, null);
            var before = Find<ConsumeInfo_Power>(oldConsumeInfos);
            if (Check(before, power, extraPower))
                continue;
            fits = false;
            outFailedList?.Add((before, power));
        }
        return fits;
    }

    public static bool Check(ConsumeInfo_Power? oldPower, ConsumeInfo_Power? newPower, int extraPower = 0)
    {
        int need = extraPower + (newPower?.Value ?? 0);
        if (need == 0)
            return true;
        need -= oldPower?.Value ?? 0;
        return (oldPower != null && need <= 0) || App.Instance.SimManager.SurplusElectricityCache >= need;
    }
}
