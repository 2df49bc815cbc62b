namespace Vorlesk.StandIn;

public sealed partial class SampleWorld
{
    const string CustomPrefix = "custom:";
    const string DefaultModel = "Assets/Resources/Characters/Human_Female_Hunter.prefab";

    /// <summary>
    /// Makes and saves a character from a creation request, whose "custom:" properties it keeps without the prefix.
    /// </summary>
    public Character CreateCharacter(Account account, Props request)
    {
        var character = new Character
        {
            Id = Accounts.NewId(),
            AccountId = account.Id,
            Name = request.String("characterName"),
            Model = request.String("prefab", DefaultModel),
        };
        foreach ((string key, object? value) in request.Where(entry => entry.Key.StartsWith(CustomPrefix)))
            character.Properties[key[CustomPrefix.Length..]] = value;

        account.Characters.Add(character);
        Notify(feature => feature.OnCharacterCreated(character, request));
        Accounts.Save();
        return character;
    }

    /// <summary>The character's entry on the character screen.</summary>
    internal Props Describe(Character character)
    {
        var entry = new Props(character.Properties)
        {
            ["characterId"] = OID.fromLong(character.Id),
            ["characterName"] = character.Name,
            ["model"] = character.Model,
            ["world"] = WorldScene.Named(character.Scene).Id,
        };
        Notify(feature => feature.OnDescribe(character, entry));
        return entry;
    }

    internal void Join(Player player)
    {
        // A client that gave up on its session may have left the connection open.
        if (Find(player.Oid) is Player earlier)
            earlier.Disconnect();

        player.Enter(this);
        Notify(feature => feature.OnJoining(player));
        Spawn(player);

        // The client allows ten seconds for these three, so they never wait for its scene to load.
        player.Send(ServerMessages.LoginAnswer(player.Oid, NextTimestamp()));
        player.Send(ServerMessages.Scene(player.Oid, player.Scene.Name, player.Position));
        player.Send(ServerMessages.NewObject(player.Oid, player, NextTimestamp()));
    }

    internal void Leave(Player player)
    {
        if (player.HasLeft)
            return;
        player.HasLeft = true;
        Notify(feature => feature.OnLeaving(player));
        Remove(player);
        player.RecordPlace();
        Accounts.Save();
    }
}
