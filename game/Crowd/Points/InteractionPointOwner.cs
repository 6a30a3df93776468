namespace Festival.Game.Crowd;

/// <summary>An area or facility that visitors use.</summary>
public interface InteractionPointOwner
{
    float GetReduceInteractionTime();
    float GetInteractionTime();
    List<InteractionPoint> GetInteractionPointList();
    Dictionary<InteractionPointType, List<InteractionPoint>> GetInteractionPointTypeMap();
    InteractionPointContext GetInteractionPointContext();
    int GetMaxCrowdCount();
    int GetTotalSettlementAmount();

    /// <summary>The first visitor has come or the last one gone.</summary>
    void UpdateSequenceController();
}
