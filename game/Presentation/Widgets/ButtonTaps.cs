namespace Festival.Game.Presentation;

public static class ButtonTaps
{
    /// <summary>Does something at each tap, with the click that most buttons make. Those with a sound of their own use <see cref="Button.Clicked"/>.</summary>
    public static void OnTap(this Button button, Action action) => button.Clicked += () =>
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        action();
    };
}
