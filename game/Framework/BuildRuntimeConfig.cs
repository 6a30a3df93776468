namespace Festival.Game.Framework;

public enum GameBuildSdkTargetType { None, Android_GooglePlay, IOS_GL, IOS_CN, WebGl_WeiXin }

public enum GameBranchType { Default, A, B, C }

/// <summary>Which build this is: it decides between the variants of every other configuration.</summary>
public sealed class BuildRuntimeConfig
{
    public GameBuildSdkTargetType Target;
    public GameBranchType Branch;

    public static GameBuildSdkTargetType SdkTarget => Session.Current.Get<Asset>().Value.Target;
    public static GameBranchType GameBranch => Session.Current.Get<Asset>().Value.Branch;

    private sealed class Asset
    {
        public readonly BuildRuntimeConfig Value = ConfigFiles.Load<BuildRuntimeConfig>(nameof(BuildRuntimeConfig))
            ?? throw new FileNotFoundException("The build settings are not in the built content.");
    }
}
