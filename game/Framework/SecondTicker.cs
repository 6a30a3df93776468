namespace Festival.Game.Framework;

/// <summary>Comes round once a second, for what need not be looked at in every frame. What a long frame has missed is left out.</summary>
public struct SecondTicker
{
    private float _passed;

    /// <param name="delta">Seconds since the last call, of whichever time it follows.</param>
    /// <returns>Whether another second is over.</returns>
    public bool Step(float delta)
    {
        _passed += delta;
        if (_passed < 1)
            return false;
        _passed %= 1;
        return true;
    }
}
