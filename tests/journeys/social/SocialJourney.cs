/*
 * Holds the steps that journeys about talk, trade and whispers share: entering the world, meeting
 * people, and typing, clicking or hearing lines. A journey enters first, because the helpers look
 * up the hero, a person or a window in the running world. Helpers that click, type or send end by
 * awaiting the answer, so a caller can assert straight after them.
 */
namespace Vorlesk.Journeys;

/// <summary>A journey in which the player talks.</summary>
public abstract class SocialJourney : ItemWindowJourney
{
    protected static UGUIChatController Chat => UGUIChatController.Instance!;

    /// <summary>The lines in the window as a player reads them, without their times, and with "*" for a flag.</summary>
    protected static List<string> Shown =>
    [
        .. Chat.ChatWindows.SelectMany(label => label.PlainText.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            .Select(line => line is ['(', _, _, ':', _, _, ')', ..] ? line[7..].TrimStart() : line)
            .Select(line => line.Replace(RichText.SpriteCharacter, '*')),
    ];

    protected Talk Talk => StandIn.World.Feature<Talk>();

    protected WorldObject Brannoch => Talk.PersonNamed("Brannoch")!;

    protected static UGUIConfirmationPanel Question => UGUIConfirmationPanel.Instance!;

    protected void Enter()
    {
        TheCharacter().Model = "Characters/Human_Male_Warrior";
        EnterWithStartingKit();
        StepUntil(() => LoadingScreen.sceneReady);
        Meet("Brannoch", "Human_Male_Warrior", east: 3);
        StepSeconds(1);
    }

    /// <summary>Enters a valley that holds the make-believe players and nobody else.</summary>
    protected void EnterAmongPlayers()
    {
        PlayAs(Warrior);
        StandIn.World.Feature<MakeBelievers>().Arrive();
        EnterWithStartingKit();
        StepUntil(() => LoadingScreen.sceneReady);
        // Waits just for travellers in the hero's scene, since one elsewhere might never get a
        // node here.
        StandIn.World.Feature<People>().Travellers.FindAll(traveller => traveller.Scene == Hero.Scene)
            .ForEach(traveller => AwaitNode(traveller));
    }

    protected WorldObject Person(string name) => StandIn.World.Feature<People>().Named(name)!;

    /// <summary>Clicks, and waits for what the server says to it.</summary>
    protected void Choose(params Target[] controls)
    {
        foreach (Target control in controls)
        {
            // The answer is awaited between clicks because a later control may appear only through
            // an earlier one, as a menu entry does after its button.
            Player.Click(control);
            AwaitAnswer();
        }
    }

    protected void AnswerYes() => Choose(Question.yesButton!);

    /// <summary>Types into the field that has the keyboard, and presses Return.</summary>
    protected void Answer(string text)
    {
        // Selects what the field holds, so that the text replaces it instead of joining it.
        Player.Press(Key.LeftControl, Key.A);
        Player.Type(text);
        Player.Press(Key.Return);
        AwaitAnswer();
    }

    protected void UseTargetMenu(string name, string entry)
    {
        ClientAPI.SetTarget(Person(name).Oid);
        AwaitAnswer();
        Choose("Target frame > Menu button", $"Target frame > {entry}");
    }

    protected void Meet(string name, string model, float east)
    {
        Vector3 place = Hero.Position + new Vector3(east, 0, 3);
        Show(new Traveller(name, $"Characters/{model}", place, place)
        {
            Scene = Hero.Scene,
            Properties = { ["guildName"] = "Wardens of the Gate" },
        });
    }

    protected void Send(string line)
    {
        // Return gives the input the keyboard here, but in a focused field it would send instead.
        if (!Chat.input.IsFocused)
            Player.Press(Key.Return);
        Player.Type(line);
        Player.Press(Key.Return);
        AwaitAnswer();
    }

    protected void Hear(string text, int channel = ChatChannel.Say, WorldObject? from = null)
    {
        // Without a speaker Brannoch says it, so he must have been met before.
        Talk.Tell(Hero, from ?? Brannoch, channel, text);
        AwaitAnswer();
    }

    protected void ClickLink(string id)
    {
        // Takes the first window that shows the link, and throws if none does.
        Player.Click(Chat.ChatWindows.Select(label => label.ScreenBoundsOfLink(id)).First(box => box is not null)!.Value.Center);
        AwaitAnswer();
    }
}
