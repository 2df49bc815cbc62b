namespace Zuvan;

public partial class ZuvanObjectNode
{
    /// <summary>Added to a property's name, gives the property that holds the game time at which its value arrived.</summary>
    public const string ArrivalTimeSuffix = "_t";

    /// <summary>For typed reads, such as <c>Properties.Int("level", 1)</c>. Writing to it notifies nobody.</summary>
    public Props Properties { get; } = [];

    public List<string> PropertyNames => [.. Properties.Keys];

    /// <summary>Dead, but on its way back to its body.</summary>
    public bool IsSpirit => Properties.GetValueOrDefault("state") is "spirit";

    /// <summary>Dead, and no spirit either.</summary>
    public bool IsFallen => CheckBooleanProperty("deadstate") && !IsSpirit;

    internal HandlerTable<string, PropertyChangeEventHandler> PropertyChangeHandlers { get; } = new();

    /// <summary>The value, or none with a warning.</summary>
    public object? GetProperty(string propName)
    {
        if (!Properties.TryGetValue(propName, out object? value))
            ZuvanLogger.LogDebugMessage($"Property {propName}");
        return value;
    }

    public bool PropertyExists(string propName) => Properties.ContainsKey(propName);

    public bool CheckBooleanProperty(string propName) => Properties.TryGet(propName, out bool value) && value;

    public void SetProperty(string propName, object? value)
    {
        Properties[propName] = value;
        OnPropertyChange(propName);
    }

    /// <summary>Applies the server's values. All of them are in place before the first handler runs.</summary>
    public void UpdateProperties(Props newProperties)
    {
        object now = Clock.Now;
        foreach (var (name, value) in newProperties)
        {
            Properties[name] = value;
            Properties[name + ArrivalTimeSuffix] = now;
            if (name == "follow_terrain")
                FollowTerrain = CheckBooleanProperty(name);
        }

        foreach (string name in newProperties.Keys)
            OnPropertyChange(name);
    }

    public void RegisterPropertyChangeHandler(string propName, PropertyChangeEventHandler handler) =>
        PropertyChangeHandlers.Add(propName, handler);

    public void RemovePropertyChangeHandler(string propName, PropertyChangeEventHandler handler) =>
        PropertyChangeHandlers.Remove(propName, handler);

    /// <summary>Runs this node's handlers, each in a guard, and then the global ones, whose errors reach the caller.</summary>
    public void OnPropertyChange(string propName)
    {
        foreach (PropertyChangeEventHandler handler in PropertyChangeHandlers.For(propName))
        {
            try
            {
                handler(this, new(propName));
            }
            catch (Exception e)
            {
                Log.Error($"Exception OnPropertyChange :{e.Message}\n\n {e.StackTrace}\n\n {e.InnerException}");
            }
        }

        WorldManager.OnObjectPropertyChange(propName, this);
    }
}
