/*
 * Checks the calls to the game services down to the bytes of their requests and the errors they
 * report. A listener on this computer takes the place of the service: a test starts a call, then
 * reads the request and sends a prepared reply, after which the callback is run. Calls finish in
 * real time outside the game's frames, so each test waits for the pending requests to empty and
 * then steps once.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Zuvan.Tests;

/// <summary>Plays the back end by hand, to pin what is on the wire.</summary>
public sealed class GameServicesTests : GameTest
{
    /// <summary>
    /// Port 0 lets the system pick a free one; the constructor reads it back after the start to
    /// build the address.
    /// </summary>
    readonly TcpListener backEnd = new(IPAddress.Loopback, 0);
    readonly List<ServiceError> errors = [];

    public GameServicesTests()
    {
        backEnd.Start();
        Deployment.Current = new() { Services = new() { GameServices = $"http://{backEnd.LocalEndpoint}/", TitleId = "T1" } };
    }

    public override void Dispose()
    {
        backEnd.Dispose();
        base.Dispose();
    }

    [Fact]
    public void TheTicketOfASignInGoesWithLaterCalls()
    {
        GameServices.LoginWithPlayFab("ann", "secret", _ => { }, errors.Add);
        string request = Answer("""{"code":200,"status":"OK","data":{"SessionTicket":"ticket-7"}}""");
        Assert.StartsWith("POST /Client/LoginWithPlayFab HTTP/1.1", request);
        Assert.EndsWith("""{"TitleId":"T1","Username":"ann","Password":"secret"}""", request);

        string? value = null;
        GameServices.GetUserData(user => value = user["BAN"], errors.Add);
        request = Answer("""{"code":200,"status":"OK","data":{"Data":{"BAN":{"Value":"why","Permission":"Private"}}}}""");
        // The ticket from the first reply must come back in the header of this second call.
        Assert.Contains("X-Authorization: ticket-7\r\n", request);
        Assert.Equal("why", value);
        Assert.Empty(errors);
    }

    /// <summary>
    /// A code from the service is passed on as it is, here 1002. A success without a ticket, a page
    /// that is not JSON and a bare null all count as unreadable, code 3, and none of them signs the
    /// player in.
    /// </summary>
    [Theory]
    [InlineData("""{"code":400,"status":"BadRequest","error":"AccountBanned","errorCode":1002,"errorMessage":"No"}""", 1002)]
    [InlineData("""{"code":200,"status":"OK","data":{}}""", 3)]
    [InlineData("<html>", 3)]
    [InlineData("null", 3)]
    public void AnyOtherAnswerIsAFailure(string answer, int code)
    {
        GameServices.LoginWithEmailAddress("a@b.cd", "secret", _ => Assert.Fail(), errors.Add);
        Answer(answer);
        Assert.Equal((code, false), ((int)Assert.Single(errors).Error, GameServices.IsSignedIn));
    }

    [Fact]
    public void SilenceIsAFailureAndSoIsPlainHttpToAnotherComputer()
    {
        GameServices.Timeout = TimeSpan.FromMilliseconds(20);
        // The listener never accepts or replies, so this call can end only by its timeout.
        GameServices.GetTitleData(_ => Assert.Fail(), errors.Add);
        AwaitCallback();
        // Plain HTTP is taken for this computer only; for another host the call fails as if no
        // address were set.
        Deployment.Current = new() { Services = new() { GameServices = "http://example.com" } };
        GameServices.GetTitleData(_ => Assert.Fail(), errors.Add);
        AwaitCallback();
        Assert.Equal(
            ["The game services did not answer in time.", "No address is set for the game services."],
            errors.Select(error => error.ErrorMessage));
    }

    [Fact]
    public void AnotherSignInTakesOverFromTheLastButAPurchaseIsStillAnswered()
    {
        GameServices.Timeout = TimeSpan.FromMilliseconds(20);
        GameServices.LoginWithPlayFab("ann", "secret", _ => Assert.Fail(), errors.Add);
        GameServices.GetUserData(_ => Assert.Fail(), errors.Add);
        GameServices.PurchaseItem("potion", "CO", 5, () => Assert.Fail(), errors.Add);
        GameServices.LoginWithPlayFab("bob", "secret", _ => Assert.Fail(), errors.Add);
        AwaitCallback();
        // Four calls lead to two errors: one of the two sign-ins and the purchase. The first
        // sign-in's data request is dropped without a callback. The names are sorted because the
        // order in which the calls fail is not fixed.
        Assert.Equal(["LoginWithPlayFab", "PurchaseItem"], errors.Select(error => error.Call).Order());
    }

    [Fact]
    public void ARedirectIsNotFollowedForItWouldTakeThePasswordAlong()
    {
        using var elsewhere = new TcpListener(IPAddress.Loopback, 0);
        elsewhere.Start();
        GameServices.LoginWithPlayFab("ann", "secret", _ => Assert.Fail(), errors.Add);
        // Status 307 asks the client to repeat the same POST, body included, at the new address.
        // The extra header line is slipped in behind the status text.
        Answer("", $"307 Temporary Redirect\r\nLocation: http://{elsewhere.LocalEndpoint}/");
        Assert.False(elsewhere.Pending());
        Assert.Equal(ServiceErrorCode.UnreadableAnswer, Assert.Single(errors).Error);
    }

    string Answer(string body, string status = "200 OK")
    {
        using Socket client = backEnd.AcceptSocket();
        var buffer = new byte[4096];
        string request = "";
        // A request may arrive in several pieces, so reading goes on until the closing brace of
        // its JSON body or until the connection ends. Each request answered here must therefore
        // end in a brace.
        while (!request.EndsWith('}') && client.Receive(buffer) is > 0 and int count)
            request += Encoding.UTF8.GetString(buffer, 0, count);
        // The length is counted in characters, so bodies given to this helper must be plain ASCII
        // to match the bytes sent.
        client.Send(Encoding.UTF8.GetBytes(
            $"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n{body}"));
        AwaitCallback();
        return request;
    }

    void AwaitCallback()
    {
        // Waits in real time, for up to a minute, until no request is pending; the step afterwards
        // runs the callbacks.
        Assert.True(SpinWait.SpinUntil(() => PendingRequests.Count == 0, TimeSpan.FromMinutes(1)));
        Step();
    }
}
