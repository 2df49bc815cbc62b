namespace Zuvan;

/// <summary>The world's time of day. The server sets it, and it runs on real time in between.</summary>
public sealed class TimeManager : Component
{
    const float Unset = -1;

    static readonly string[] timeKeys = ["day", "hour", "minute", "second", "worldTimeSpeed"];

    /// <summary>A scene object that is told the time after each message, or "" for none.</summary>
    public string receiverName = "";

    public int day, hour, minute;

    /// <summary>The clock stands still until the server has set this.</summary>
    public float second = Unset;

    /// <summary>World seconds to a real one.</summary>
    public float worldTimeSpeed = 1;

    /// <summary>Seconds from a message until the receiver is told.</summary>
    public float delay = 3;

    float updateTime = Unset;
    float lastFrameTime = Unset;

    public static TimeManager? Instance => Singleton<TimeManager>.Instance;

    public void ServerTimeMessage(Props props)
    {
        if (!timeKeys.All(props.ContainsKey))
            return;
        day = props.Int("day");
        hour = props.Int("hour");
        minute = props.Int("minute");
        second = props.Int("second");
        worldTimeSpeed = props.Float("worldTimeSpeed");
        Log.Info($"Got Server Time Message with Day: {day}, hour: {hour}. minute: {minute}");
        lastFrameTime = Clock.Real;
        updateTime = Clock.Now + delay;
    }

    protected override void OnStart()
    {
        if (Singleton<TimeManager>.Claim(this))
            this.ListenToServer("server_time", ServerTimeMessage);
    }

    protected override void OnUpdate()
    {
        if (second == Unset)
            return;
        second += (Clock.Real - lastFrameTime) * worldTimeSpeed;
        lastFrameTime = Clock.Real;
        if (second >= 60)
            CarryMinutes();
        if (receiverName != "" && updateTime != Unset && Clock.Now > updateTime)
            HandOver();
    }

    void CarryMinutes()
    {
        int minutes = (int)second / 60;
        second -= 60 * minutes;
        (int hours, minute) = Math.DivRem(minute + minutes, 60);
        (int days, hour) = Math.DivRem(hour + hours, 24);
        day += days;
        ZuvanEventSystem.DispatchEvent(ClientEvents.WorldTimeUpdate);
    }

    void HandOver()
    {
        updateTime = Unset;
        if (Scenes.Find(receiverName) is not { } receiver)
            return;
        receiver.Send("SetSecond", second);
        receiver.Send("SetMinute", minute);
        receiver.Send("SetHour", hour);
        receiver.Send("SetDay", day);
    }
}
