using System.Net.Sockets;
using Vorlesk.StandIn;

namespace Zuvan.Tests;

public sealed class StandInTests : GameTest
{
    [Fact]
    public void SavedStateKeepsItsTypesAlsoThroughARunThatNeverReadsIt()
    {
        using (StandInServers first = Start())
        {
            // A whole float such as 1f can be written just like an integer, so its type has to be
            // stored for Float to find it again.
            NewCharacter(first, "ann").Saved<Purse>().Contents.SetAll([new("coins", 5L), new("weight", 1f)]);
            first.Accounts.Save();
        }

        // This run never asks for a Purse, so saving must carry the unread state through unchanged
        // instead of dropping it.
        using (StandInServers second = Start())
            second.Accounts.Save();

        using StandInServers third = Start();
        // Registered as "ann" and found as "ANN": account names are looked up without regard to
        // case.
        Props contents = third.Accounts.Find("ANN")!.Characters.Single().Saved<Purse>().Contents;
        Assert.Equal((5, 1), (contents.Long("coins"), contents.Float("weight")));
    }

    /// <summary>
    /// The first case breaks the JSON. The second leaves it well formed with one letter changed,
    /// which only a check of the content can notice. The third harms the spare alone, and no error
    /// is expected for it.
    /// </summary>
    [Theory]
    [InlineData("accounts.json", "\"Accounts\": [", "")]
    [InlineData("accounts.json", "\"ann\"", "\"anm\"")]
    [InlineData("accounts.json.spare", "\"Accounts\": [", "")]
    public void DamageToEitherCopyLosesNothingOfTheCharactersTheServicesOrTheWorld(string file, string sound, string damaged)
    {
        // Nothing here calls Save, so the changes must be on disk by the time the servers are
        // disposed.
        using (StandInServers first = Start())
        {
            first.Services.Users.Add("ann", "ann@example.org", "secret");
            first.World.Saved<Purse>().Contents["coins"] = 7;
            NewCharacter(first, "ann");
        }

        string path = Path.Combine(DataFolder, file);
        // Replace returns the text unchanged when it finds no match, so these cases depend on the
        // exact spacing and quoting with which the file is written.
        File.WriteAllText(path, File.ReadAllText(path).Replace(sound, damaged));

        using StandInServers second = Start();
        Assert.Single(second.Accounts.Find("ann")!.Characters);
        Assert.NotNull(second.Services.Users.Named("ann"));
        Assert.Equal(7, second.World.Saved<Purse>().Contents.Int("coins"));
        // Loss stays null as long as one of the copies could supply everything.
        Assert.Null(second.Accounts.Loss);
        if (file == "accounts.json")
            Logged.ExpectError("are damaged");
    }

    [Theory]
    [InlineData("{ \"Accounts\": [")]
    [InlineData("{ \"Accounts\": [{ \"Name\": \"ann\" }] }")]
    public void BothDamagedCopiesAreKeptWholeEachTime(string text)
    {
        string path = Path.Combine(DataFolder, "accounts.json");
        for (int time = 1; time <= 2; time++)
        {
            // The appended number tells the two rounds apart and also makes the second text
            // invalid, since a digit after the closing brace is not JSON.
            File.WriteAllText(path, text + time);
            File.WriteAllText(path + ".spare", "");
            using StandInServers servers = Start();
            // Registering "ann" succeeds even where the damaged text holds that name, so nothing
            // of it was taken over.
            Assert.Equal(LoginStatus.Success, servers.Accounts.Register("ann", "secret", ""));
            Assert.Contains($"are kept in {DataFolder}", servers.Accounts.Loss);
        }

        // The first round's file keeps the plain .damaged name and the second gets .2.damaged, so
        // a later loss does not overwrite an earlier one. The empty spare is kept in the same way.
        Assert.Equal((text + 1, text + 2), (File.ReadAllText(path + ".damaged"), File.ReadAllText(path + ".2.damaged")));
        Assert.True(File.Exists(path + ".spare.2.damaged"));
        Logged.ExpectError("are damaged");
    }

    [Fact]
    public void AFileThatCannotBeReadEndsTheStartAndStaysWhereItIs()
    {
        string path = Path.Combine(DataFolder, "accounts.json");
        using (StandInServers first = Start())
            NewCharacter(first, "ann");

        // The exclusive handle makes reading fail although the content is sound. Start must then
        // throw, naming the path, and not set the file aside as damaged.
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Contains(path, Assert.Throws<IOException>(() => Start()).Message);

        using StandInServers second = Start();
        Assert.NotNull(second.Accounts.Find("ann"));
        Assert.Empty(Directory.GetFiles(DataFolder, "*.damaged"));
    }

    [Fact]
    public void CharactersAreNeitherListedNorChangedWithoutAToken()
    {
        using StandInServers servers = Start();
        // Ann really has a character, so the empty list in the answer comes from the refused token
        // and not from a lack of data.
        Character character = NewCharacter(servers, "ann");
        using var client = new TcpClient(StandInServers.Host, servers.WorldLogin.Port);
        var reader = new ZuvanIncomingMessage(client.GetStream());

        new WorldCharacterRequestMessage { AuthToken = [1, 2, 3] }.CreateMessage().Send(client, null);
        Assert.True(WorldTcpMessageFactory.ReadMessage(reader) is WorldCharacterResponseMessage
        {
            Error: "Invalid token",
            CharacterEntries: [],
        });

        var deletion = new WorldCharacterDeleteMessage { Properties = { ["characterId"] = OID.fromLong(character.Id) } };
        deletion.CreateMessage().Send(client, null);
        // The server answers the deletion by closing the connection. Waiting for that also ensures
        // that the request was handled before the characters are checked.
        Assert.ThrowsAny<IOException>(() => reader.ReadByte());
        Assert.Contains(character, servers.Accounts.Characters);
    }

    [Fact]
    public void TheWorldFollowsItsClock()
    {
        using StandInServers servers = Start();
        // Without this hook the frames stepped below would pass without the servers taking any
        // notice.
        Host.AfterFrame += servers.Update;
        WorldObject walker = servers.World.Spawn(new WorldObject("Walker"));
        List<string> rung = [];
        servers.World.Every(2, () => rung.Add("every"));
        servers.World.After(3, () => rung.Add("after"));
        walker.Walk(speed: 2, new Vector3(0, 0, 4), new Vector3(100, 0, 4));
        StepSeconds(5);
        // Within five seconds the repeating call comes at 2 and 4 and the single one at 3.
        Assert.Equal(["every", "after", "every"], rung);
        // At speed 2 the first leg of 4 units takes two seconds; the other three cover 6 units
        // along x towards the second point.
        Assert.Equal(0, walker.DistanceTo(new(6, 0, 4)), 0.01f);
    }

    [Fact]
    public void LateAnswersKeepTheirOrderAndVaryAlikeInEachRun()
    {
        long[] delays = AnswerTimes();
        // With a delay of 200 ms, each answer takes between half and all of it.
        Assert.All(delays, delay => Assert.InRange(delay, 100, 200));
        Assert.True(delays.Distinct().Count() > 3, string.Join(' ', delays));
        // A second set of servers must draw the same sequence of delays, so a run can be repeated
        // exactly.
        Assert.Equal(delays, AnswerTimes());
    }

    /// <summary>The milliseconds that each of some requests for definitions waits, and then three that are sent together.</summary>
    long[] AnswerTimes()
    {
        using StandInServers servers = Start(TimeSpan.FromSeconds(0.2));
        using var client = new TcpClient(StandInServers.Host, servers.Definitions.Port);
        var reader = new ZuvanIncomingMessage(client.GetStream());
        long[] delays = [.. Enumerable.Range(0, 8).Select(number => Ask($"Kind {number}").Waited)];
        string[] together = ["One", "Two", "Three"];
        // Each of the three has its own delay, but a short one must not overtake an earlier
        // answer.
        Assert.Equal(together, Ask(together).Kinds);
        return delays;

        (long Waited, string[] Kinds) Ask(params string[] kinds)
        {
            foreach (string kind in kinds)
                new PrefabRequestMessage { TypeMsg = kind }.CreateMessage().Send(client, null);
            // The requests travel over a real socket while the clock stands still. Moving it
            // before they have all arrived would falsify the count.
            Waiting.Until(() => servers.Definitions.AnswersUnderWay == kinds.Length);
            long waited = 0;
            // Each turn moves the clock by one millisecond, so the number of turns is the wait.
            for (; servers.Definitions.AnswersUnderWay > 0; waited++)
            {
                Host.Platform.Time.Advance(TimeSpan.FromMilliseconds(1));
                servers.Update();
            }

            return (waited, [.. kinds.Select(_ => PrefabTcpMessageFactory.ReadMessage(reader)!.TypeMsg)]);
        }
    }

    static Character NewCharacter(StandInServers servers, string account)
    {
        // The account must exist first, or Find would return null on the next line.
        servers.Accounts.Register(account, "secret", "");
        return servers.World.CreateCharacter(servers.Accounts.Find(account)!, new Props { ["characterName"] = "Annika" });
    }

    StandInServers Start(TimeSpan delay = default) =>
        new(new StandInOptions(DataFolder, Host.Platform.Time) { HashIterations = 1, Delay = delay });

    public sealed class Purse
    {
        /// <summary>
        /// Starts empty instead of null, so a test can write to a newly created purse at once.
        /// </summary>
        public Props Contents { get; init; } = [];
    }
}
