namespace Festival.Game.TimedEvents;

/// <summary>The three presents of a day.</summary>
public enum SignInRewardType { Free, WatchAd, Purchase }
