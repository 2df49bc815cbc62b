namespace Zuvan;

/// <summary>Hears one property of one node.</summary>
public delegate void PropertyChangeEventHandler(ZuvanObjectNode sender, PropertyChangeEventArgs args);

/// <summary>Hears one property of every node.</summary>
public delegate void ObjectPropertyChangeEventHandler(ZuvanObjectNode sender, ObjectPropertyChangeEventArgs args);

public readonly record struct PropertyChangeEventArgs(string PropertyName);

public readonly record struct ObjectPropertyChangeEventArgs(long Oid, string PropName);
