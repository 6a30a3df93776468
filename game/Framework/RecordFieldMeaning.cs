namespace Festival.Game.Framework;

/// <summary>Tells the rows of a saved list apart: no two of them have the same value here. With <see cref="KeyOfAttribute{TRow}"/> it must lead to a table's row as well.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowKeyAttribute : Attribute;

/// <summary>-1 stands for none here; in a list it keeps a place empty. Other saved numbers are never below 0.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OrNoneAttribute : Attribute;

/// <summary>Only older saves hold it: it is read, and not written any more.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OnlyReadAttribute : Attribute;

/// <summary>Starting the game and playing on changes it by itself. All else must be found again after a restart, and a test sees to it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class MovesOnAttribute : Attribute;
