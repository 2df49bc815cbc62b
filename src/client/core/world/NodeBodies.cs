/*
 * Copies a template without activating it, then names, places and spawns the copy. The template
 * comes from the client's external resource manager if there is one, and otherwise from the
 * built-in resources. Only the second source has a fallback, so a manager that finds nothing
 * leaves the node without a body.
 */
namespace Zuvan;

/// <summary>Makes a node's scene object from the template that the server names.</summary>
sealed class NodeBodies(ZuvanClient client)
{
    const string FallbackTemplate = "ExampleCharacter";

    /// <summary>A copy of the template, spawned at the stub's place. None when there is nothing to copy.</summary>
    public SceneObject? SetGameObject(ZuvanObjectNode node, string templateName, ObjectStub stub)
    {
        SceneObject? body = client.resourceManager.OrNone is { } manager
            ? CopyFromManager(manager, node, templateName)
            : CopyFromResources(node, templateName);
        if (body is null)
            return null;
        // Name and pose are set before Spawn, so the object is already in its place when it enters
        // the scene.
        body.Name = stub.Name;
        body.Position = stub.Position;
        body.Rotation = stub.Rotation;
        ZuvanLogger.LogDebugMessage($"Created nodeObject: {body} from prefab: {templateName}");
        ZuvanLogger.LogDebugMessage($"Returning from Creating GameObject for oid: {node.Oid}");
        return body.Spawn();
    }

    static SceneObject? CopyFromManager(ZuvanResourceManager manager, ZuvanObjectNode node, string templateName)
    {
        ZuvanLogger.LogDebugMessage("Loading prefab from external resource manager");
        var (folder, file) = TemplateName.Split(templateName);
        return manager.LoadAsset(node, folder, file)?.CloneInert();
    }

    SceneObject? CopyFromResources(ZuvanObjectNode node, string templateName)
    {
        ZuvanLogger.LogDebugMessage($"Loading prefab: {templateName} for oid: {node.Oid}");
        // An empty name is no error: it gives a copy of the client's default object or, failing
        // that, a bare new one, so this case does not return null.
        if (templateName == "")
            return client.defaultObject.OrNone?.CloneInert() ?? new SceneObject();

        if (TemplateName.Load(templateName) is { } template)
            return template.CloneInert();
        string failure = TemplateName.IsFilePath(templateName) ? "Could not find prefab: " : "Could not find | prefab: ";
        ZuvanLogger.LogError(failure + TemplateName.AsKey(templateName));
        return Resources.Load<SceneObject>(FallbackTemplate)?.CloneInert();
    }
}
