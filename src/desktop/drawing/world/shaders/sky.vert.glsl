layout(location = 0) in vec3 position;
layout(location = 2) in vec4 color;

uniform mat4 toClip;
uniform vec4 tint; // for the dome, the glow around the sun
uniform bool isDome;

out vec4 shade;

void main()
{
    // Just short of the far plane, where rounding cannot clip it.
    gl_Position = (toClip * vec4(position, 1)).xyww * vec4(1, 1, 0.9999995, 1);
    shade = color * tint;
    if (isDome)
    {
        float sunward = max(dot(position, toSun.xyz), 0.0);
        float glow = (0.45 * pow(sunward, 4.0) + 0.55 * pow(sunward, 32.0)) * smoothstep(0.0, 0.12, position.y) * tint.a;
        // Where gold and blue meet, they would be grey.
        shade = vec4(mix(skyAt(position.y), tint.rgb * (1.5 - 0.5 * glow), glow), 1);
    }
}
