using ImGuiNET;

namespace Festival.Game;

/// <summary>The general tab of the debug console: an empty screen for pictures, and a camera without limits.</summary>
internal sealed class AppDebugPanel(App app)
{
    private static readonly Vector2 AnyZoom = new(0.1f, 200);

    private HiddenGroup? _topBar;
    private HiddenGroup? _assistArea;
    private SimMainCamera? _camera;
    private Vector2 _zoomRange;
    private bool _hidesTopInfo;
    private bool _isZoomUnlocked;

    private MainPage? MainPage => app.UIManager.GetPage(UIPageId.MainPage) as MainPage;

    /// <summary>Pages set their own transparency, so it has to be taken back each frame.</summary>
    public void Update()
    {
        _topBar ??= HiddenGroup.Of(app.UIManager.GetPage(UIPageId.TopInfoPage)?.Object.GetComponent<AlphaGroup>());
        _assistArea ??= HiddenGroup.Of(MainPage?.AssistFunctionAreaCanvasGroup);
        _topBar?.Show(!_hidesTopInfo);
        _assistArea?.Show(!_hidesTopInfo);
        if (_camera.Exists() || app.SimManager.MainCamera is not { } camera)
            return;
        (_camera, _zoomRange) = (camera, camera.sizeMinMax);
    }

    public void Draw()
    {
        ImGui.Checkbox("解锁模拟经营摄像机缩放范围", ref _isZoomUnlocked);
        if (_camera.Exists())
            _camera.sizeMinMax = _isZoomUnlocked ? AnyZoom : _zoomRange;
        if (ImGui.Button("开启/关闭所有2D UI显示"))
            app.UIManager.ShowHideRoot();
        if (ImGui.Button("开启/关闭主页面顶部信息"))
            _hidesTopInfo = !_hidesTopInfo;
        if (ImGui.Button("开启/关闭主页面两侧信息"))
            MainPage?.ChangeSideAreaEnable();
        if (ImGui.Button("开启/关闭主页面辅助功能栏信息"))
            MainPage?.ChangeAssistFunctionAreaEnable();
        if (ImGui.Button("开启/关闭帧率显示(关闭此页面后生效)") && GameConsole.Instance is { } console)
            console.IsShowFps = !console.IsShowFps;
        if (ImGui.Button("限制/不限制 主镜头拖动范围") && app.SimManager.MainCamera is { } camera)
            camera.IsCapInBoundaries = !camera.IsCapInBoundaries;
        ImGui.TextUnformatted($"gameBuildSdkTargetType {BuildRuntimeConfig.SdkTarget}");
        ImGui.TextUnformatted($"gameBranchType {BuildRuntimeConfig.GameBranch}");
    }

    /// <summary>A part of the screen, and how visible it was before it was hidden.</summary>
    private sealed record HiddenGroup(AlphaGroup Group, float Alpha)
    {
        public static HiddenGroup? Of(AlphaGroup? group) => group == null ? null : new(group, group.Alpha);

        public void Show(bool isShown) => Group.Alpha = isShown ? Alpha : 0;
    }
}
