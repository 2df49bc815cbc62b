// Colours are lit as they are stored, in sRGB: the palette is chosen for it, and it saves a conversion for every pixel.
layout(std140) uniform Scene
{
    mat4 viewProjection;
    mat4 sunViewProjection;
    vec4 eyeAndTime;
    vec4 toSun;
    vec4 sunlight;
    vec4 ambient;
    vec4 bounce;
    vec4 skyTop;
    vec4 skyHorizon;
    vec4 fogColor;
    vec4 fog;           // start, 1 / depth
    vec4 shadow;        // 1 / distance, lift along the normal, strength, half a texel
    vec4 lampPlaces[8]; // position, 1 / range
    vec4 lampColors[8];
};

vec3 skyAt(float height)
{
    float low = 1.0 - clamp(height, 0.0, 1.0);
    return mix(skyTop.rgb, skyHorizon.rgb, low * low * low * vec3(low * low, low, low));
}
