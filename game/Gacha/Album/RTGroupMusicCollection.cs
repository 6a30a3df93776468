using System.Collections;

namespace Festival.Game.Gacha;

/// <summary>The table on which boxes of stickers are opened.</summary>
public sealed class RTGroupMusicCollection : RTRecordingGroup
{
    private MusicCollectionBlindBoxController? _box;

    public override RTRecordingGroupID GroupID => RTRecordingGroupID.MusicCollection;

    /// <returns>False when there is no such table.</returns>
    public static bool Bring()
    {
        var recording = App.Instance.RTRecordingManager;
        if (recording.TryGetGroup<RTGroupMusicCollection>(RTRecordingGroupID.MusicCollection, out _))
            return true;
        if (Assets.Load<Template>("stickerTable") is not { } template)
            return false;
        var group = template.Create<RTGroupMusicCollection>();
        group.Object.SetActive(false);
        group.Object.SetParent(recording.Object);
        recording.Add(group);
        return true;
    }

    public IEnumerator BoxIn(int boxId)
    {
        DisposeBox();
        _box = Assets.Load<Template>(TableManager.Tables.TbMusicCollectionBlindBox.Get(boxId).BoxPrefabPath)!.Create<MusicCollectionBlindBoxController>(Object);
        _box.Object.SetLayerRecursively(Object.Layer);
        return _box.PlayIn();
    }

    public IEnumerator BoxWaggle() => _box!.PlayWaggle();

    public IEnumerator BoxOut()
    {
        yield return _box!.PlayOut();
        DisposeBox();
    }

    public void DisposeBox()
    {
        _box?.Object.Destroy();
        _box = null;
    }
}
