uniform sampler2D mainTexture;
uniform sampler2DShadow shadowMap;

in vec3 shade;
in vec3 sunShare;
in vec3 haze;
in float opacity;
in vec2 texturePoint;
in vec3 shadowPoint;
in vec3 worldPoint;
in float fogShare;

out vec4 pixel;

#if SHADOWED
float sunlit()
{
    #if WIDESHADOWS
    vec3 reach = vec3(1, -1, 0) * shadow.w;
    return 0.25 * (textureLod(shadowMap, shadowPoint + reach.xxz, 0.0) + textureLod(shadowMap, shadowPoint + reach.xyz, 0.0) +
        textureLod(shadowMap, shadowPoint + reach.yxz, 0.0) + textureLod(shadowMap, shadowPoint + reach.yyz, 0.0));
    #else
    return textureLod(shadowMap, shadowPoint, 0.0);
    #endif
}
#endif

#if WATER
// Close to a sine, with a period of 1, at a fraction of the cost.
vec3 ripples(vec3 phase)
{
    vec3 saw = fract(phase) * 2.0 - 1.0;
    return 4.0 * saw * (1.0 - abs(saw));
}

vec4 water(vec4 deep)
{
    const float PerRadian = 0.159155;
    vec3 phase = worldPoint.x * vec3(0.31, -0.47, 0.83) + worldPoint.z * vec3(0.43, 0.29, -0.61);
    vec3 slopes = ripples(phase + ripples(phase.yzx * 0.37) * 0.3 + eyeAndTime.w * PerRadian * vec3(1.5, 2.0, 2.6));
    vec3 view = normalize(worldPoint - eyeAndTime.xyz);
    vec3 facing = vec3(slopes.x - slopes.y + slopes.z, 0, slopes.x + slopes.y - slopes.z) * 0.014 + vec3(0, 1, 0);
    vec3 mirrored = reflect(view, facing);

    float grazing = 1.0 - min(abs(mirrored.y), 1.0);
    float mirror = 0.1 + 0.55 * grazing * grazing * grazing;
    vec3 color = mix(deep.rgb, skyAt(abs(mirrored.y)), mirror);
    float glint = clamp((dot(mirrored, toSun.xyz) - 0.97) * 40.0, 0.0, 1.0);
    if (glint > 0.0)
    {
        // Only the crests of small waves catch the sun: whole, its image lies on the water like a sheet.
        vec3 crests = ripples(phase.zxy * 6.0 + slopes * 0.4);
        color += sunlight.rgb * (glint * clamp((crests.x + crests.y + crests.z - 1.3) * 1.5, 0.0, 1.0));
    }
    return vec4(mix(color, fogColor.rgb, fogShare), deep.a * (1.0 + mirror * (1.0 - deep.a) * 2.0));
}
#endif

void main()
{
#if TEXTURED
    vec4 texel = texture(mainTexture, texturePoint);
#endif
#if CUTOUT
    if (texel.a < 0.5)
        discard;
#endif

#if !DEPTHONLY
    pixel = vec4(shade, 1);
    #if BLENDED || FADED
    pixel.a = opacity;
    #endif
    #if SHADOWED
    pixel.rgb += sunShare * sunlit();
    #endif
    #if TEXTURED
    pixel.rgb = pixel.rgb * texel.rgb + haze;
    #endif
    #if TEXTURED && BLENDED
    pixel.a *= texel.a;
    #endif
    #if WATER
    pixel = water(pixel);
    #endif
#endif
}
