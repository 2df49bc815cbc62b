namespace Zuvan;

/// <summary>Takes the properties of an extension message, or of a definitions answer.</summary>
public delegate void ExtensionMessageHandler(Props props);
