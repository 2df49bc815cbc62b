// The art is flat-shaded, so light and fog are worked out here, and a pixel is left little more than its shadow to find.
layout(location = 0) in vec3 position;
#if INSTANCED || SKINNED
layout(location = 1) in vec3 normal;
#endif
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 uv;
layout(location = 4) in int region;
layout(location = 5) in uvec4 bones;
layout(location = 6) in vec4 weights;
layout(location = 7) in vec4 placementX;
layout(location = 8) in vec4 placementY;
layout(location = 9) in vec4 placementZ;
layout(location = 10) in vec4 tint;

uniform vec4 mainColor;
uniform vec4 emissionAndFog;
uniform vec4 uvScaleAndOffset;
uniform vec4 regionColors[REGION_COUNT];
uniform vec4 waveHeight;

out vec3 shade;       // the colour without the sunlight that a shadow can take
out vec3 sunShare;    // that sunlight
out vec3 haze;        // emission and fog, where they cannot be part of the shade because a texture must not darken them
out float opacity;
out vec2 texturePoint;
out vec3 shadowPoint;
out vec3 worldPoint;
out float fogShare;

#if SKINNED
layout(std140) uniform Skeleton
{
    mat3x4 skeleton[256];
};
#endif

mat3x4 toWorld()
{
#if FOURBONES
    return (skeleton[bones.x] * weights.x + skeleton[bones.y] * weights.y + skeleton[bones.z] * weights.z +
        skeleton[bones.w] * weights.w) / dot(weights, vec4(1));
#elif TWOBONES
    float second = weights.y / (weights.x + weights.y);
    return skeleton[bones.x] * (1.0 - second) + skeleton[bones.y] * second;
#elif SKINNED
    return skeleton[bones.x];
#elif INSTANCED
    return mat3x4(placementX, placementY, placementZ);
#else
    return mat3x4(1);
#endif
}

vec3 worldNormal(mat3x4 m)
{
#if SKINNED
    return normalize(normal * mat3(m));
#elif INSTANCED
    // Dividing by the squared scales keeps normals upright on a stretched mesh.
    vec3 squaredScales = m[0].xyz * m[0].xyz + m[1].xyz * m[1].xyz + m[2].xyz * m[2].xyz;
    return normalize((normal / max(squaredScales, 1e-12)) * mat3(m));
#else
    return vec3(0, 1, 0);
#endif
}

vec3 lamplight(vec3 point, vec3 facing)
{
    vec3 sum = vec3(0);
    // A loop of fixed length unrolls, which saves more than the unused lamps cost. Those are black.
    for (int i = 0; i < lampColors.length(); i++)
    {
        vec3 toLamp = lampPlaces[i].xyz - point;
        float squared = dot(toLamp, toLamp) + 1e-8;
        float perMetre = inversesqrt(squared);
        float nearness = max(1.0 - squared * perMetre * lampPlaces[i].w, 0.0);
        // Wrapped a little round corners, which hides how few vertices a wall has.
        sum += lampColors[i].rgb * (nearness * nearness * max(dot(facing, toLamp) * perMetre * 0.7 + 0.3, 0.0));
    }
    return sum;
}

void main()
{
    mat3x4 placement = toWorld();
    vec3 point = vec4(position, 1) * placement;
#if WATER
    point.y += waveHeight.x * sin(point.x * 0.9 + eyeAndTime.w * 1.3) * sin(point.z * 0.7 + eyeAndTime.w);
    worldPoint = point;
#endif
#if TEXTURED
    texturePoint = uv * uvScaleAndOffset.xy + uvScaleAndOffset.zw;
#endif

#if DEPTHONLY
    gl_Position = sunViewProjection * vec4(point, 1);
#else
    gl_Position = viewProjection * vec4(point, 1);

    #if REGIONS
    vec3 paint = color.rgb * regionColors[region].rgb;
    #else
    vec3 paint = color.rgb * mainColor.rgb;
    #endif
    #if INSTANCED
    paint *= tint.rgb;
    #endif
    #if BLENDED
    opacity = color.a * mainColor.a;
    #elif FADED
    opacity = mainColor.a;
        #if INSTANCED
    opacity *= tint.a;
        #endif
    #endif

    float range = distance(point, eyeAndTime.xyz);
    float fogged = clamp((range - fog.x) * fog.y, 0.0, 1.0) * emissionAndFog.w;
    #if WATER
    fogShare = fogged;
    shade = paint * (ambient.rgb + sunlight.rgb * max(toSun.y, 0.0));
    #else
    paint *= 1.0 - fogged;
    vec3 added = emissionAndFog.rgb * (1.0 - fogged);
        #if !ADDITIVE
    added += fogColor.rgb * fogged;
        #endif

        #if LIT
    vec3 facing = worldNormal(placement);
    vec3 sun = sunlight.rgb * max(dot(facing, toSun.xyz), 0.0);
    vec3 light = mix(bounce.rgb, ambient.rgb, facing.y * 0.5 + 0.5) + sun;
            #if LAMPLIT
    light += lamplight(point, facing);
            #endif
            #if SHADOWED
    shadowPoint = (sunViewProjection * vec4(point + facing * shadow.y, 1)).xyz * 0.5 + 0.5;
    // Shadows fade out over the last fifth of their distance.
    sun *= shadow.z * clamp((1.0 - range * shadow.x) * 5.0, 0.0, 1.0);
    sunShare = paint * sun;
    light -= sun;
            #endif
    paint *= light;
        #endif

        #if TEXTURED
    shade = paint;
    haze = added;
        #else
    shade = paint + added;
        #endif
    #endif
#endif
}
