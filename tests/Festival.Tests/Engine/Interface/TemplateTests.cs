namespace Festival.Tests.Engine.Interface;

public sealed class TemplateTests
{
    [Fact]
    public void Fields_find_their_objects_and_parts_take_their_values()
    {
        using var page = new Page("""
            <widget name="stall"><row><StallView /><text name="title">Stall</text><content /><button name="buy" style="primary">Buy</button></row></widget>
            <stall name="first" title.text="Cheese" buy.name="BuyCheese" Rivals="second" Price="12"><image name="Star" source="star" /><image name="Star" source="star" /></stall>
            <stall name="second"><StallView Price="7"><Offers><Offer Name="brie" Weight="0.5" /><RareOffer Age="12" /></Offers></StallView></stall>
            """);

        Assert.Empty(page.Errors);
        var view = page.Get<StallView>("first");
        Assert.Equal("Cheese", view.Title.Value);
        Assert.Equal(12, view.Price);
        Assert.Equal(2, view.Star.Count);
        Assert.Null(view.Hint);
        Assert.Same(page.Root.Find("second"), view.Rivals[0]);
        var offers = page.Get<StallView>("second").GetComponents().Last().Offers;
        Assert.Equal(0.5f, offers[0].Weight);
        Assert.Equal(12, Assert.IsType<RareOffer>(offers[1]).Age);
    }

    [Theory]
    [InlineData("<text colour='plum' />", "<text> has no colour.")]
    [InlineData("<text color='#FF0000' />", "#FF0000 belongs into the theme: pages use its names.")]
    [InlineData("<text color='purplish' />", "The theme has no colour purplish.")]
    [InlineData("<panel style='fancy' />", "The theme has no style fancy.")]
    [InlineData("<panel width='wide' />", "The input string 'wide' was not in a correct format.")]
    [InlineData("<stool />", "There is no element, widget or template <stool>.")]
    [InlineData("<closeButton sign.tint='plum' />", "<closeButton> has no part sign.")]
    [InlineData("<row><StallView /></row>", "StallView needs a Text called Title.")]
    [InlineData("<list item='cell' />", "There is no template cell.")]
    [InlineData("<widget name='loop'><row><loop /></row></widget><loop />", "<loop> contains itself.")]
    public void A_mistake_is_reported_with_its_line(string line, string message)
    {
        using var page = new Page($"\n{line}\n");

        var error = page.Errors.Find(error => error.Message == message);
        Assert.True(error.Line == 2, $"Expected \"{message}\" in line 2, got: {string.Join("; ", page.Errors)}");
    }

    [Fact]
    public void List_rows_of_a_template_are_only_samples()
    {
        using var page = new Page("<list name='rows'><text>sample</text></list>");

        Assert.Empty(page.Get<VirtualList>("rows").Object.Children);
        var withSamples = page.Library.Find("TestPage")!.Create(withSamples: true);
        Assert.Single(withSamples.Find("rows")!.Children);
    }

    public sealed class StallView : Component
    {
        public Text Title = null!;
        public Text? Hint;
        public List<Image> Star = null!;
        public SceneObject[] Rivals = [];
        public List<Offer> Offers = [];
        public int Price;

        public IEnumerable<StallView> GetComponents() => Object.Components.OfType<StallView>();
    }

    public class Offer
    {
        public string Name = "";
        public float Weight = 1;
    }

    public sealed class RareOffer : Offer
    {
        public int Age;
    }
}
