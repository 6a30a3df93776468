namespace Festival.Game.Musicians;

/// <summary>Texts of the musicians' and the programme's pages.</summary>
public sealed class MusicianSystemUIConfig : GameConfig<MusicianSystemUIConfig>
{
    public string IDT_MusicianInfoPage_ExtraDVProduce_Value = "MusicianAttribute_ExtraDVProduce_Value";
    public string IDT_MusicianRankUpPage_ExtraDVProduce_Value = "MusicianRankUpPage_ExtraDV_Desc";
    public string IDT_ShowSchedulePage_StageNotMeetRequire = "ShowSchedulePage_NotMeetStageRequire";
    public string IDT_ShowSchedulePage_AssignMusicianFailed = "ShowSchedulePage_AssignMusicianFailed";
    public string IDT_ShowSchedulePage_AssignMusicianWithoutTarget = "ShowSchedulePage_AssignMusicianFailed02";
}
