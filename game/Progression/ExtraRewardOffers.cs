namespace Festival.Game.Progression;

/// <summary>How often more is offered.</summary>
/// <param name="StartCount">Claims between two offers, before the player has answered any.</param>
/// <param name="Range">The fewest and the most of them.</param>
/// <param name="RefuseThreshold">So many refusals in a row end it for this run.</param>
public readonly record struct ExtraRewardPace(int StartCount, Vector2 Range, int RefuseThreshold);

/// <summary>Now and then a claimed task is followed by the offer of a second helping: sooner for who accepts, later for who refuses.</summary>
public sealed class ExtraRewardOffers
{
    private int _claims;
    private int _modifier;
    private int _refusals;

    /// <param name="kind">Of any list of tasks: the names are the same.</param>
    /// <param name="cashModifier">The share of the map's extra cash, if it is cash.</param>
    /// <param name="number">How much of anything else.</param>
    public static CommonRewardData RewardOf(Enum kind, float cashModifier, int number) => Enum.Parse<CommonRewardType>(kind.ToString()) switch
    {
        CommonRewardType.Cash => new() { RewardType = CommonRewardType.CashFixed, Value = (int)(cashModifier * SimManager.Instance.GetTotalProfitForExCash()) },
        var type => new() { RewardType = type, Value = number },
    };

    /// <param name="isOpen">The player has done enough for an offer.</param>
    public void CountClaim(bool isOpen, ExtraRewardPace pace, CommonRewardData reward)
    {
        _claims++;
        if (!isOpen || !IsDue(pace))
            return;
        _claims = 0;
        QuestAdsRewardPage.Open(new(reward, this));
    }

    public void Accept()
    {
        _modifier++;
        _refusals = 0;
    }

    public void Refuse()
    {
        _modifier--;
        _refusals++;
    }

    private bool IsDue(ExtraRewardPace pace)
    {
        if (_refusals >= pace.RefuseThreshold)
            return false;
        int threshold = Math.Clamp(pace.StartCount - _modifier, (int)pace.Range.X, (int)pace.Range.Y);
        // Never further than the range, or it would take as many answers to come back.
        _modifier = pace.StartCount - threshold;
        return _claims >= threshold;
    }
}
