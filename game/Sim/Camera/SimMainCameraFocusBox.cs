namespace Festival.Game.Sim;

/// <summary>The part of the map that the camera frames when it looks at an area or a facility.</summary>
public sealed class SimMainCameraFocusBox : Component
{
    /// <summary>One of the sizes of <see cref="SimConfig.CameraFocusBoxSizeList"/>, standing on this object. Otherwise the custom size around it.</summary>
    public bool UsePreset = true;
    public int BoxSizePresetIndex;
    public Vector3 PresetCenterOffset;
    public Vector3 CustomSize = Vector3.One;
    public Vector3 CenterOffset;

    public Bounds Bounds
    {
        get
        {
            if (!UsePreset)
                return Around(Object.Position + CenterOffset, CustomSize);
            var presets = SimConfig.Instance.CameraFocusBoxSizeList;
            if (presets.IsInRange(BoxSizePresetIndex))
            {
                var size = presets[BoxSizePresetIndex];
                return Around(Object.Position + PresetCenterOffset + new Vector3(0, size.Y / 2, 0), size);
            }
            Log.Error($"镜头聚焦预设包围盒大小索引越界，index:{BoxSizePresetIndex}");
            return Around(Object.Position, Vector3.One);
        }
    }

    private static Bounds Around(Vector3 center, Vector3 size) => new(center - size / 2, center + size / 2);
}
