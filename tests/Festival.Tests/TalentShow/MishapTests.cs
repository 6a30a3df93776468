using Festival.Game.TalentShow;

namespace Festival.Tests.TalentShow;

public sealed class MishapTests
{
    /// <summary>The next round begins where this one has ended.</summary>
    [Theory]
    [InlineData("talentEnter"), InlineData("talentJump"), InlineData("talentSlide"), InlineData("talentSpin"), InlineData("talentStep"), InlineData("talentSway")]
    [InlineData("talentTeeter"), InlineData("talentTrapdoor"), InlineData("talentWrongWay")]
    [InlineData("talentGale"), InlineData("talentIsolde"), InlineData("talentMoonmilk"), InlineData("talentNinepence"), InlineData("talentOsgood"), InlineData("talentStella")]
    public void After_every_mishap_the_musician_is_back_on_his_place(string name)
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        var place = new SceneObject("place", App.Instance.Object);
        var mishap = Assets.Load<Template>(name)!.Create<TheVocalActorSequence>(place);
        var actor = MusicianActor.Create(1, place);
        mishap.BindActorOnTrack(actor);

        for (float time = 0; time < mishap.Seconds; time += 0.1f)
            mishap.MoveTo(time);
        Assert.InRange(actor.Object.LocalPosition.Length(), 0, 0.01f);
        Assert.InRange(Vector3.Distance(actor.Object.Forward, Vector3.UnitZ), 0, 0.01f);
        Assert.InRange(Vector3.Distance(actor.Object.LocalScale, Vector3.One), 0, 0.01f);
    }
}
