namespace Vorlesk.StandIn;

public sealed record WeaponProfileRow(int Id, string Name, params WeaponAction[] Actions) : Definition(Id);

public sealed record WeaponAction(string Action, int Ability, string Slot, string Effect = "", bool Zooms = false);

public sealed class WeaponProfileTable() : DefinitionTable<WeaponProfileRow>("WeaponProfile",
[
    new(1, "Blade", new WeaponAction("Attack", 1, "Main Hand")),
])
{
    protected override Props Describe(WeaponProfileRow profile) =>
        new Props { ["name"] = profile.Name }.SetList("sNum", profile.Actions, (props, i, action) =>
        {
            (props[$"s{i}ac"], props[$"s{i}ab"], props[$"s{i}s"]) = (action.Action, action.Ability, action.Slot);
            (props[$"s{i}c"], props[$"s{i}z"]) = (action.Effect, action.Zooms);
        });
}
