/*
 * Opens a stereo float stream on the default playback device and lets SDL ask for sound through a
 * callback. The constructor connects the game's SoundOutput, and Supply mixes from it whenever the
 * stream runs short. A handle carries that output through native code, so it must live as long as
 * the stream.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zuvan.Desktop;

/// <summary>Plays the running game's sound on the desktop's default device, and follows that when it changes.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    const int FramesPerBlock = 256;

    readonly SDL_AudioStream* stream;
    /// <summary>
    /// Not readonly, because Dispose changes the struct and would otherwise work on a copy.
    /// </summary>
    GCHandle<SoundOutput> output;

    /// <summary>Without a device the game runs on in silence.</summary>
    public SoundDevice()
    {
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = SoundClip.SampleRate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, null, 0);
        // Reached both when the audio system fails to start and when no device opens. The output
        // is then never connected.
        if (stream is null)
        {
            Log.Warning($"There is no sound device, so the game is silent ({SDL_GetError()}).");
            return;
        }

        // The order matters: the stream opens paused, so the handle and the callback are in place
        // before the first request.
        output = new(Audio.Connect());
        SDL_SetAudioStreamGetCallback(stream, &Supply, GCHandle<SoundOutput>.ToIntPtr(output));
        SDL_ResumeAudioStreamDevice(stream);
    }

    public void Dispose()
    {
        if (stream is null)
            return;
        // The stream goes first, so that no callback can use the handle after it is freed.
        SDL_DestroyAudioStream(stream);
        output.Dispose();
    }

    /// <summary>
    /// SDL calls this, on its audio thread, with the number of bytes it lacks. Only whole blocks of
    /// 256 frames, or 2048 bytes, are supplied: a request for 3000 bytes gets two blocks, and the
    /// 1096 bytes left over stay queued in the stream.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Supply(nint output, SDL_AudioStream* stream, int missingBytes, int totalBytes)
    {
        Vector2* block = stackalloc Vector2[FramesPerBlock];
        int blockBytes = FramesPerBlock * sizeof(Vector2);
        for (; missingBytes > 0; missingBytes -= blockBytes)
        {
            GCHandle<SoundOutput>.FromIntPtr(output).Target.Mix(new Span<Vector2>(block, FramesPerBlock));
            SDL_PutAudioStreamData(stream, (nint)block, blockBytes);
        }
    }
}
