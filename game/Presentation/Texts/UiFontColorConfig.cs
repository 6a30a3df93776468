namespace Festival.Game.Presentation;

/// <summary>Colours that code writes into texts.</summary>
public sealed class UiFontColorConfig : GameConfig<UiFontColorConfig>
{
    public Color32 MainAdPop_Value = Color32.White;
    public Color32 BoostProfit_MaxTime = Color32.White;
    public Color32 ShopAssistant_HeadBuff = Color32.White;
    public Color32 CommonBtnGreyColor = new(214, 224, 212);
}
