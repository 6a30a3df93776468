namespace Festival.Game.Shows;

public enum ShowPhase { BeforeLifeCycleStart, Preparing, PeopleEntering, Running, PeopleLeaving, Closed }
