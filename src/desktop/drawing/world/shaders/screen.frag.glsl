uniform vec4 middle;
uniform vec4 corners;

in vec2 place;

out vec4 pixel;

void main()
{
    float outwards = dot(place, place) * 0.5;
    pixel = mix(middle, corners, outwards * outwards);
}
