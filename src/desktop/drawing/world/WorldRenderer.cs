/*
 * Renders each running camera that has a texture, when its redraw is due, and then the main camera
 * to the given target. Both paths end in DrawScene, which collects the camera's draws into one
 * shared list, uploads them, and paints shadows, solid things with the sky between them, and
 * see-through things. The list is refilled for each camera, so its content belongs to the one
 * drawn last.
 */
using Silk.NET.OpenGL;

namespace Zuvan.Desktop;

/// <summary>Draws what the cameras see: first those with a texture, then the main one.</summary>
sealed class WorldRenderer : IDisposable
{
    readonly GL gl;
    readonly DrawList list = new();
    readonly GpuCopies<Mesh, GpuMesh> meshes;
    readonly GpuCopies<CameraTexture, CameraSurface> cameraSurfaces;
    readonly SurfacePainter surfaces;
    readonly SkyPainter sky;
    readonly ScreenPainter screen;
    readonly ShadowMap shadowMap;
    readonly GpuBuffer sceneBuffer;
    readonly OffscreenBuffer multisampled;
    readonly int mostSamples;

    public WorldRenderer(GL gl, GpuTextures textures)
    {
        this.gl = gl;
        meshes = new(mesh => new(gl, mesh));
        cameraSurfaces = new(texture => new(gl, textures, texture));
        surfaces = new(gl, textures, meshes);
        sky = new(gl, meshes);
        screen = new(gl);
        shadowMap = new(gl);
        multisampled = new(gl);
        sceneBuffer = new(gl, BufferTargetARB.UniformBuffer);
        mostSamples = gl.GetInteger(GLEnum.MaxSamples);
    }

    /// <summary>
    /// The place for text and canvases in the world. The camera's picture and its depths are bound and must stay so; the
    /// depth test is on, blending and culling are off.
    /// </summary>
    public Signal<CameraView> AfterScene { get; } = new();

    /// <summary>
    /// A wish of 8 where the driver allows 4 gives 4, and 0 gives 1, which draws straight to the
    /// target. The inner Max keeps Clamp from throwing should the driver report 0.
    /// </summary>
    int Samples => Math.Clamp(Quality.Current.Multisampling, 1, Math.Max(mostSamples, 1));

    /// <summary>Leaves the target bound, with the depth test, blending and culling off.</summary>
    public void Draw(FrameTarget target)
    {
        meshes.FreeOrphans();
        cameraSurfaces.FreeOrphans();
        foreach (Camera camera in Camera.Running)
        {
            if (camera.Target.OrNone is { } texture)
                DrawTexture(camera, cameraSurfaces[texture]);
        }

        if (Camera.Main is { } main)
            DrawScreen(main, target);
        else
            target.Clear(gl, Color.Black);
    }

    public void Dispose()
    {
        IDisposable[] parts = [meshes, cameraSurfaces, surfaces, sky, screen, shadowMap, sceneBuffer, multisampled];
        foreach (IDisposable part in parts)
            part.Dispose();
    }

    void DrawScreen(Camera camera, FrameTarget target)
    {
        if (Samples > 1)
        {
            DrawScene(camera, multisampled.Bind(target.Width, target.Height, Samples));
            multisampled.CopyTo(target);
        }
        else
        {
            DrawScene(camera, target);
        }

        // The list still holds this camera's view, as DrawScene has just filled it.
        screen.Paint(list.View.Position);
    }

    void DrawTexture(Camera camera, CameraSurface surface)
    {
        // With an interval of 0.5, a picture drawn at 10.0 is kept at 10.3 and drawn again at
        // 10.5, or sooner if IsRedrawDue is set.
        if (!camera.IsRedrawDue && Clock.Now - surface.DrawnAt < camera.RedrawInterval)
            return;
        surface.DrawnAt = Clock.Now;
        camera.IsRedrawDue = false;
        DrawScene(camera, surface.Buffer.Bind(surface.Target.Width, surface.Target.Height, Samples));
        surface.Buffer.CopyTo(surface.Target);
    }

    void DrawScene(Camera camera, FrameTarget target)
    {
        // Raised before Collect, so that what listeners change can still reach this picture.
        Camera.AboutToDraw.RaiseGuarded(camera);
        list.Collect(camera);
        sceneBuffer.Fill([new SceneUniforms(list)]);
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, SceneUniforms.Binding, sceneBuffer.Handle);
        surfaces.Begin(list);
        ResetState();
        gl.Enable(EnableCap.DepthTest);

        // Comes before the solid things, whose shaders read the shadow map.
        if (list.Shadows.Exists)
        {
            shadowMap.Begin(list.Shadows);
            surfaces.Paint(list.Casters, .., depthOnly: true);
        }

        target.Clear(gl, camera.Background ?? Atmosphere.Current.FogColor.WithAlpha(1));
        // Splits the solid draws around the sky: with 10 draws and an index of 7, 0 to 6 come
        // before it and 7 to 9 after.
        int firstSkinned = list.Solid.IndexOfFirst(DrawTraits.Skinned);
        surfaces.Paint(list.Solid, ..firstSkinned);
        if (camera is { Background: null, OrthographicSize: null })
            sky.Paint(list.View);

        // A software driver fills pixels on other threads, but only once it is told to begin.
        gl.Flush();
        surfaces.Paint(list.Solid, firstSkinned..);
        // Blended surfaces mix with what is already there, so they follow the solid things and the
        // sky.
        surfaces.Paint(list.SeeThrough, ..);
        if (Screen.IsCovered && camera == Camera.Main)
            surfaces.Rehearse();
        AfterScene.RaiseGuarded(list.View);
        ResetState();
    }

    /// <summary>
    /// A clear obeys the depth mask and the scissor test, so DrawScene calls this before clearing.
    /// Lequal matters to fading things: SurfacePainter lays down their depths first, and their
    /// colours then arrive at equal depth, which Less would reject.
    /// </summary>
    void ResetState()
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.ScissorTest);
        gl.DepthMask(true);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.ActiveTexture(TextureUnit.Texture0);
    }
}
