namespace Festival.Game.Guides;

public sealed class CustomLogic_FirstCustomerFlowConfig
{
    /// <summary>How far the bus has come already, as a share of its way.</summary>
    public float VehicleSpawnPercent = 0.1f;
    public TutorialMoveCameraPosition CameraMoveToMusicFestivalEntry = new();
    public float WaitSecondsBeforeTrackVehicle = 1;
    public TutorialCameraFollow CameraTrackVehicle = new();
    public float DelayShowVehicleBubble = 2;
    public float VehicleBubbleDuration = 3;
    public AssetPathRef VehicleBubble;
    public Vector3 VehicleBubbleOffset;

    public float CameraTrackFirstCustomerDelay = 1;
    public TutorialCameraFollow CameraTrackFirstCustomer = new();
    public TutorialDialog Dialog_AccelerateTicketBooth = new();
    public int AccelerateTicketBoothClickCount = 3;
    public TutorialFingerConfig Finger_AccelerateTicketBooth = new();
    public string? AnalyticsParam_AccelerateTicketBooth;

    public TutorialCameraFollow CameraTrackFirstCustomerToShopArea = new();
    public TutorialDialog Dialog_ShopArea = new();
    public int AccelerateShopClickCount = 3;
    public TutorialFingerConfig Finger_AccelerateShop = new();
    public string? AnalyticsParam_AccelerateShop;
    public float DelaySecondAfterShopAreaInteraction = 0.5f;
    public TutorialDialog Dialog_AfterShopArea = new();

    public TutorialCameraFollow CameraTrackWaitingArea = new();
    public TutorialDialog Dialog_WaitingArea = new();

    // 1 and 2: two of those who queue for tickets. 3: somebody who has bought something. 4: the same in the hall.
    public float CustomerEmoji1Duration = 2;
    public AssetPathRef CustomerEmoji1;
    public float CustomerEmoji2Duration = 2;
    public AssetPathRef CustomerEmoji2;
    public float CustomerEmoji3Duration = 2;
    public AssetPathRef CustomerEmoji3;
    public float CustomerEmoji4Duration = 2;
    public AssetPathRef CustomerEmoji4;
}
