/*
 * Handles what a connection does when a datagram arrives. OnSegmentArrival takes the gate, checks
 * and counts the packet, and hands it to Arrive, which picks a handler by the current state. The
 * handlers update the shared sequence numbers, answer through Transmit or Acknowledge, and change
 * state through Enter. An opening goes from Listen or SynSent to Open, by way of SynRcvd when this
 * side answers a request. Segments that do not fit the state are ignored, acknowledged again or
 * answered with a logged reset.
 */
using System.Net;

namespace Zuvan;

public sealed partial class ZuvanRdpConnection
{
    /// <summary>Why we sent a reset. The numbers identify the reasons in logs.</summary>
    enum ResetCode
    {
        AckWhileClosed = 620,
        SegmentWhileClosed = 632,
        AckWhileListening = 647,
        WrongAckOfOpenRequest = 729,
        SynWhileOpening = 773,
        EakWhileOpening = 785,
        WrongAckOfOpenAnswer = 800,
        SynWhileOpen = 864,
    }

    /// <summary>Takes one datagram from the peer. A failure is logged and never reaches the receive loop.</summary>
    public void OnSegmentArrival(ZuvanRdpPacket packet, IPEndPoint sender)
    {
        lock (gate)
        {
            try
            {
                // Checked before counting, so a malformed packet changes neither the counters nor
                // the state.
                if (!packet.IsWellFormed)
                    throw new InvalidDataException($"Malformed datagram from {sender}");
                CountReceived(packet);
                Arrive(packet);
            }
            catch (Exception) when (connManager.IsDisposed)
            {
                // The socket was closed under an answer that nobody needs any more.
            }
            catch (Exception e)
            {
                // Changes made before the exception stay in force, so the state logged may already
                // be the new one.
                Log.Error($"OnSegmentArrival: {DateTime.Now} - packet {packet} \nstate={state} Exception {e}");
            }
        }
    }

    void Arrive(ZuvanRdpPacket packet)
    {
        switch (state)
        {
            case ConnectionState.Listen:
                ArriveListening(packet);
                break;
            case ConnectionState.SynSent:
                ArriveSynSent(packet);
                break;
            case ConnectionState.SynRcvd:
                ArriveSynReceived(packet);
                break;
            case ConnectionState.Open:
                ArriveOpen(packet);
                break;
            // Covers CloseWait as well as Closed: no data is taken any more.
            default:
                ArriveClosed(packet);
                break;
        }
    }

    void ArriveClosed(ZuvanRdpPacket packet)
    {
        // A reset is never answered with a reset, or two closed ends could keep replying to each
        // other.
        if (packet.Rst)
            return;
        // An acknowledgement number lets Reject choose a sequence number for the reset. Without
        // one, the reset starts at 0 and acknowledges the segment instead.
        if (packet.Ack || packet.Nul)
            Reject(packet, ResetCode.AckWhileClosed);
        else
            SendReset(new(0) { Rst = true, Ack = true, AckNumber = packet.SeqNumber }, ResetCode.SegmentWhileClosed);
    }

    void ArriveListening(ZuvanRdpPacket packet)
    {
        if (packet.Rst)
            return;
        // Nothing has been sent yet that a peer could acknowledge, so this must belong to some
        // other connection.
        if (packet.Ack || packet.Nul)
            Reject(packet, ResetCode.AckWhileListening);
        else if (packet.Syn)
            AnswerOpenRequest(packet);
    }

    void ArriveSynSent(ZuvanRdpPacket packet)
    {
        if (packet.Rst)
        {
            // Only a reset that also acknowledges something ends the attempt; a bare one is
            // ignored.
            if (packet.Ack)
                Enter(ConnectionState.Closed);
        }
        else if (packet.Syn && packet.Ack)
        {
            TakePeerParameters(packet);
            // The oldest unacknowledged number is the one after the acknowledged one: an
            // acknowledgement of 100 gives 101.
            sndUna = packet.AckNumber + 1;
            Enter(ConnectionState.Open);
            Acknowledge();
        }
        else if (packet.Syn)
        {
            // Both ends asked at the same time. This side answers as a listener would and waits in
            // SynRcvd.
            AnswerOpenRequest(packet);
        }
        else if (packet.Ack && packet.AckNumber != SndIss)
        {
            RejectAndClose(packet, ResetCode.WrongAckOfOpenRequest);
        }
        else if (packet.Ack)
        {
            // The peer's answer to an earlier request was lost, and it will not answer another until a reset makes it listen.
            Transmit(new(0) { Rst = true, SeqNumber = sndNxt });
            Transmit(OpenPacket(options.Sequenced));
        }
    }

    void ArriveSynReceived(ZuvanRdpPacket packet)
    {
        // The peer's SYN has the number rcvIrs itself, so a repeated one falls outside the window
        // and is merely acknowledged again.
        if (!InWindow(packet, after: rcvIrs))
        {
            Acknowledge();
        }
        else if (packet.Rst)
        {
            // A listening end goes back to waiting for a peer. An end that asked to connect
            // closes, and the exception is logged by OnSegmentArrival.
            Enter(passiveOpen ? ConnectionState.Listen : ConnectionState.Closed);
            if (!passiveOpen)
                throw new RdpException("Connection Refused");
        }
        else if (packet.Syn)
        {
            RejectAndClose(packet, ResetCode.SynWhileOpening);
        }
        else if (packet.Eak)
        {
            // Reset without a state change, unlike a SYN, so the opening can still complete.
            Reject(packet, ResetCode.EakWhileOpening);
        }
        else if (packet.Ack && packet.AckNumber != SndIss)
        {
            Reject(packet, ResetCode.WrongAckOfOpenAnswer);
        }
        else if (packet.Ack)
        {
            Enter(ConnectionState.Open);
            // The acknowledgement that completes the opening may carry data too, so it goes the
            // same way as later segments.
            TakeData(packet);
        }
    }

    void ArriveOpen(ZuvanRdpPacket packet)
    {
        // Tested before the window, so a reset counts whatever its sequence number.
        if (packet.Rst)
        {
            Enter(ConnectionState.CloseWait);
        }
        else if (!InWindow(packet, after: rcvCur))
        {
            // A number at or below rcvCur was already received; acknowledging again helps a peer
            // that missed the first acknowledgement.
            Acknowledge();
        }
        else if (packet.Syn)
        {
            RejectAndClose(packet, ResetCode.SynWhileOpen);
        }
        else
        {
            TakeAcknowledgements(packet);
            TakeData(packet);
        }
    }

    /// <summary>
    /// Accepts numbers above after, up to twice RcvMax past rcvCur. With both at 100 and RcvMax 50,
    /// that is 101 to 200. The 2L makes the sum a long, so the upper bound cannot overflow an int.
    /// </summary>
    bool InWindow(ZuvanRdpPacket packet, int after) =>
        after < packet.SeqNumber && packet.SeqNumber <= rcvCur + 2L * options.RcvMax;

    void TakePeerParameters(ZuvanRdpPacket syn)
    {
        // Both start at the SYN's number; rcvIrs keeps it as the lower bound used during the
        // opening.
        rcvCur = rcvIrs = syn.SeqNumber;
        sndMax = syn.MaxSegments;
        sbufMax = syn.MaxSegmentSize;
    }

    void AnswerOpenRequest(ZuvanRdpPacket syn)
    {
        TakePeerParameters(syn);
        // The answer takes the ordering mode the peer asked for, not the one in options.
        ZuvanRdpPacket answer = OpenPacket(syn.Sequenced);
        answer.Ack = true;
        answer.AckNumber = rcvCur;
        Transmit(answer);
        Enter(ConnectionState.SynRcvd);
    }

    /// <summary>
    /// The reset is numbered one past what the packet acknowledged: 41 gives 42. The state stays as
    /// it is, which suits packets that may be strays.
    /// </summary>
    void Reject(ZuvanRdpPacket packet, ResetCode code) =>
        SendReset(new(0) { Rst = true, SeqNumber = packet.AckNumber + 1 }, code);

    void RejectAndClose(ZuvanRdpPacket packet, ResetCode code)
    {
        Reject(packet, code);
        Enter(ConnectionState.Closed);
    }

    void SendReset(ZuvanRdpPacket reset, ResetCode code)
    {
        Transmit(reset);
        // The code goes only into the log, not into the packet; D prints its number, such as 864
        // for SynWhileOpen.
        LogWithStack($"InternalOnSegmentArrival() RST {code:D} send called");
    }
}
