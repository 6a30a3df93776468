namespace Festival.Game.Progression;

/// <summary>
/// Decides after how many claimed tasks the player is offered more for an advert: sooner for who accepts, later for who
/// refuses, and no more in this run after some refusals in a row.
/// </summary>
public sealed class ExtraRewardOffers
{
    private int _claims;
    private int _modifier;
    private int _refusals;

    public void CountClaim() => _claims++;

    /// <param name="startCount">Claims between two offers, before the player has answered any.</param>
    public bool IsDue(int startCount, Vector2 range, int refuseThreshold)
    {
        if (_refusals >= refuseThreshold)
            return false;
        int threshold = Math.Clamp(startCount - _modifier, (int)range.X, (int)range.Y);
        // Never further than the range, or it would take as many answers to come back.
        _modifier = startCount - threshold;
        return _claims >= threshold;
    }

    public void Begin() => _claims = 0;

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
}
