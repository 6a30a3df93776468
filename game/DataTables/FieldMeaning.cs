namespace Festival.Game.DataTables;

/// <summary>The field names a text of content/Texts. The content builder checks that it exists.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextIdAttribute : Attribute;

/// <summary>The field names a picture, model or other asset. The content builder checks that it exists.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AddressAttribute : Attribute;

/// <summary>The field holds keys of another table's rows, where no _Ref field says so. 0 stands for none. With several tables, one of them knows each key.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class KeyOfAttribute<TRow> : Attribute where TRow : TableBean;
