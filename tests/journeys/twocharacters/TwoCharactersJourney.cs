using System.Runtime.CompilerServices;

namespace Vorlesk.Journeys;

/// <summary>
/// Plays a character, logs out and plays another, who must find nothing of the first. Each feature derives a class, so that
/// they run side by side.
/// </summary>
public abstract class TwoCharactersJourney : FightJourney
{
    protected const string SecondName = "Odalys";

    // Private to the engine. It holds what labels have shown of late.
    const string TextLayoutCache = "ParagraphCache";

    readonly List<(Func<bool> Holds, string Description)> traces = [];
    readonly List<string> words = [];

    [Fact]
    public void TheSecondFindsNothingOfTheFirst()
    {
        Character second = CreateBoth();
        EnterAs(Warrior);
        PlayFirst();

        Hero.LogOut();
        AwaitScene(CharacterScene.Name);
        Client.EnterGameWorld(OID.fromLong(second.Id));
        AwaitScene(second.Scene);
        StepUntil(() => World.Player?.Name == SecondName && Manager.PlayerAbilities.Count > 0);
        StepSeconds(1);

        string[] left = [.. traces.Where(trace => trace.Holds()).Select(trace => trace.Description), .. Holders(words)];
        Assert.True(left.Length == 0, $"Left of the first character:\n{string.Join('\n', left)}");
        PlaySecond();
    }

    /// <summary>The first is a warrior on the meadow. Give them the feature's state, and name it with "Leaves".</summary>
    protected abstract void PlayFirst();

    /// <summary>The second is a wizard in the village. For what is kept on purpose, or shows only when a window opens.</summary>
    protected virtual void PlaySecond()
    {
    }

    /// <summary>Waits until this holds for the first character. It must not hold for the second.</summary>
    protected void Leaves(Func<bool> trace, [CallerArgumentExpression(nameof(trace))] string description = "")
    {
        StepUntil(trace, description: description);
        traces.Add((trace, description));
    }

    /// <summary>
    /// A word that only the first character has met. For the second no manager, window or label may hold it, but for the chat.
    /// </summary>
    protected void LeavesWord(string word)
    {
        AwaitAnswer();
        Assert.True(Holders([word]).Count > 0, $"The client does not hold \"{word}\" even for the first character.");
        words.Add(word);
    }

    List<string> Holders(List<string> sought)
    {
        var client = new ObjectGraph(Game.Current, leavesOut: held => held == this || IsNotSearched(held));
        return
        [
            .. from text in client.Objects.OfType<string>()
               where sought.Exists(text.Contains)
               let path = client.PathTo(text).Select(link => $"{link.Holder.GetType().Name}.{link.Field?.Name}")
               select $"\"{text}\" in {string.Join(" > ", path)}",
        ];
    }

    static bool IsNotSearched(object held) =>
        held is StandInServers or RecordedLog or ChatLog or EngineObject { Alive: false }
        || held.GetType().Name == TextLayoutCache
        || (held is Label label && UGUIChatController.Instance?.ChatWindows.Contains(label) == true);

    Character CreateBoth()
    {
        TheCharacter();
        Character second = StandIn.World.CreateCharacter(TheAccount(), new Props { ["characterName"] = SecondName });
        second.Properties["aspect"] = Wizard;
        return second;
    }
}
