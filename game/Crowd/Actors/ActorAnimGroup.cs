using System.Text.Json.Serialization;

namespace Festival.Game.Crowd;

/// <summary>Movements that mean the same. Each visitor picks his own.</summary>
public sealed class ActorAnimGroup
{
    public string Name = "";

    /// <summary>Change to another one now and then.</summary>
    public bool IsRandomAnim;
    public Range<float> RandomAnimInterval = new(3, 15);
    public float RandomAnimProbability = 0.3f;
    public AnimConfig[] AnimConfigList = [];
    public ActorSlotEffect[] EffectList = [];

    public void Init(List<ActorAnim> anims)
    {
        foreach (var config in AnimConfigList)
        {
            config.Anim = anims.Find(anim => anim.Name == config.Name);
            if (config.Anim == null)
                Log.Error($"动画组[ {Name} ]中的动画[ {config.Name} ]不存在！");
        }
    }

    /// <param name="firstPlay">The group is beginning.</param>
    public AnimConfig? GetRandomAnim(string needTag, bool firstPlay)
    {
        int total = 0;
        foreach (var config in AnimConfigList)
            total += config.Suits(needTag, firstPlay) ? config.RandomWeight : 0;
        if (total <= 0)
            return null;
        int draw = Session.Current.Random.Next(total);
        foreach (var config in AnimConfigList)
            if (config.Suits(needTag, firstPlay) && (draw -= config.RandomWeight) < 0)
                return config;
        return null;
    }

    public sealed class AnimConfig
    {
        public string Name = "";
        public bool IsFirstRandom = true;

        /// <summary>When it is over, another one of the group follows.</summary>
        public bool IsRepeatRandom;
        public int RandomWeight = 1;

        [JsonIgnore] public ActorAnim? Anim;

        internal bool Suits(string tag, bool firstPlay) =>
            Anim != null && (IsFirstRandom || !firstPlay) && (Anim.TagList.Length == 0 || Array.IndexOf(Anim.TagList, tag) >= 0);
    }
}
