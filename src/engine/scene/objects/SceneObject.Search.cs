namespace Zuvan.Engine;

// Searches include the object itself, match base classes and interfaces, and never find what is destroyed.
public sealed partial class SceneObject
{
    /// <summary>The object's first component of a type, or none.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (Component component in components)
        {
            if (component is T match && !component.IsDestroyed)
                return match;
        }

        return null;
    }

    /// <summary>The object's first component of a type, which must be there.</summary>
    public T Require<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"{this} has no {typeof(T).Name}.");

    public List<T> GetAll<T>()
        where T : class => [.. components.Where(component => !component.IsDestroyed).OfType<T>()];

    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        T? match = Get<T>();
        for (int i = 0; match is null && i < children.Count; i++)
        {
            if (includeInactive || children[i].Active)
                match = children[i].GetInChildren<T>(includeInactive);
        }

        return match;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false)
        where T : class
    {
        List<T> found = [];
        CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>As <see cref="GetAllInChildren{T}"/>, appending to the caller's list.</summary>
    public void CollectInChildren<T>(List<T> found, bool includeInactive = false)
        where T : class
    {
        foreach (Component component in components)
        {
            if (component is T match && !component.IsDestroyed)
                found.Add(match);
        }

        foreach (SceneObject child in children)
        {
            if (includeInactive || child.Active)
                child.CollectInChildren(found, includeInactive);
        }
    }

    public T? GetInParents<T>()
        where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>A child by name, or a descendant by a path such as "Body/Head"; inactive ones too.</summary>
    public SceneObject? FindChild(ReadOnlySpan<char> path)
    {
        int slash = path.IndexOf('/');
        foreach (SceneObject child in children)
        {
            if (child.IsDestroyed || !(slash < 0 ? path : path[..slash]).SequenceEqual(child.Name))
                continue;
            if ((slash < 0 ? child : child.FindChild(path[(slash + 1)..])) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>The first object of that name in this tree, depth first; inactive ones too.</summary>
    public SceneObject? FindInTree(string name)
    {
        SceneObject? match = Name == name && !IsDestroyed ? this : null;
        for (int i = 0; match is null && i < children.Count; i++)
            match = children[i].FindInTree(name);
        return match;
    }

    /// <summary>As <see cref="FindInTree"/>, but breadth first.</summary>
    public SceneObject? FindShallowest(string name)
    {
        Queue<SceneObject> waiting = new([this]);
        while (waiting.TryDequeue(out SceneObject? next))
        {
            if (next.Name == name && !next.IsDestroyed)
                return next;
            foreach (SceneObject child in next.children)
                waiting.Enqueue(child);
        }

        return null;
    }

    /// <summary>This object and all below it, depth first, as they are now.</summary>
    public List<SceneObject> Tree(bool includeInactive = true)
    {
        List<SceneObject> all = [];
        Visit(this);
        return all;

        void Visit(SceneObject next)
        {
            all.Add(next);
            foreach (SceneObject child in next.children)
            {
                if (includeInactive || child.Active)
                    Visit(child);
            }
        }
    }
}
