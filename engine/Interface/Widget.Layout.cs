namespace Festival.Engine;

public abstract partial class Widget
{
    private bool _isLaidOut;
}
