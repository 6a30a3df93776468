using Festival.Tests.Engine.Interface;

namespace Festival.Tests.Engine;

/// <summary>What only a real window can show. A process has one window, so these run one after the other.</summary>
public sealed class WindowTests
{
    private const int Studio = 5;

    private static RaylibBackend OpenWindow()
    {
        Assert.SkipWhen(OperatingSystem.IsMacOS(), "There, only a program's first thread may open a window.");
        Assert.SkipWhen(OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "", "There is no screen.");
        return new RaylibBackend("Test", 540, 1170);
    }

    private static Camera AddCamera(Vector3 target, int layer = 0)
    {
        var eye = new SceneObject("Camera", Session.Current.World.Persistent.Root) { LocalPosition = target + new Vector3(50, 60, 50) };
        eye.LocalRotation = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(225), float.DegreesToRadians(40), 0);
        var camera = eye.AddComponent<Camera>();
        (camera.Size, camera.Layers) = (8, 1u << layer);
        return camera;
    }

    private static void Show(IEnumerable<MeshData> meshes, float scale = 1, int layer = 0)
    {
        var place = new SceneObject("Thing", Session.Current.World.Persistent.Root) { LocalScale = new(scale), Layer = layer };
        var renderer = place.AddComponent<MeshRenderer>();
        renderer.Material = new Material(ShaderProgram.Load("map"));
        renderer.Meshes.AddRange(meshes);
    }

    private static int BrightnessAt(TextureData picture, Vector2 canvas)
    {
        float scale = picture.Width / Screen.CanvasWidth;
        int at = ((int)(picture.Height - canvas.Y * scale) * picture.Width + (int)(canvas.X * scale)) * 4;
        var pixels = picture.ReadPixels().AsSpan(at, 3);
        return pixels[0] + pixels[1] + pixels[2];
    }

    [Fact]
    public void A_lit_thing_stands_under_a_button_that_answers_a_click()
    {
        using var window = OpenWindow();
        using var page = new Page("<button name='go' style='primary' anchor='bottom' at='0 100' width='600'>Go</button>", "touch='pass'", window);
        ModelSources.Register();
        var car = Assets.Load<Model>("car1")!;
        var bounds = car.Bounds;
        var camera = AddCamera(bounds.Center);
        Show(car.Things);
        Show([Shapes.Square], 30);
        camera.Light.Bake(Vector2.Zero, 30, car.Things, []);
        page.Frame(3);

        int taps = 0;
        page.Get<Button>("go").Clicked += () => taps++;
        page.Tap("go");
        Assert.Equal(1, taps);

        var picture = window.Capture()!;
        Vector3 behind = new(bounds.Center.X, 0, bounds.Min.Z - 0.3f), open = new(bounds.Center.X, 0, bounds.Max.Z + 3);
        Assert.True(BrightnessAt(picture, camera.WorldToCanvas(behind)) < BrightnessAt(picture, camera.WorldToCanvas(open)) - 60);
        var button = page.Get<Button>("go").Bounds;
        Assert.NotEqual(BrightnessAt(picture, button.Center with { X = button.X + 60 }), BrightnessAt(picture, button.Center with { X = 30 }));
    }

    [Fact]
    public void A_filmed_picture_keeps_its_identity_and_its_clear_background()
    {
        using var window = OpenWindow();
        using var page = new Page("", "touch='pass'", window);
        ModelSources.Register();
        var car = Assets.Load<Model>("car1")!;
        Show(car.Things, 1, Studio);
        var camera = AddCamera(car.Bounds.Center, Studio);
        var film = camera.Target = new RenderTexture("Film", 300, 300);
        foreach (int size in (int[])[300, 164])
        {
            film.Resize(size, size);
            page.Frame();
            var picture = window.Capture(film);
            byte[] pixels = picture.ReadPixels();
            Assert.Equal((size, size), (picture.Width, picture.Height));
            Assert.Equal((0, 255), (pixels[3], pixels[(size / 2 * size + size / 2) * 4 + 3]));
        }
    }
}
