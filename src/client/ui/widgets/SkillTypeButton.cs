namespace Zuvan;

/// <summary>A tab of a window that marks the open one by colouring its picture and its text.</summary>
public sealed record SkillTypeButton(int typeId, Image Button, Label ButtonText);
