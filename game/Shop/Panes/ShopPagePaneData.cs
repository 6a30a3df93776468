namespace Festival.Game.Shop;

/// <summary>A row of a shop tab.</summary>
/// <param name="PrefabName">The template that shows it.</param>
/// <param name="DataTableId">The entry of the shelf; -1 for rows that are no pack.</param>
public readonly record struct ShopPagePaneData(string PrefabName, ShopPagePaneId PaneId, int DataTableId = -1);
