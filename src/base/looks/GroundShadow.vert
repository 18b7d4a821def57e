VARYING vec2 place;
VARYING float strength;
VARYING float shadowSize;

void MAIN() {
    vec3 flyer = MODEL_MATRIX[3].xyz;
    float shadow = 0.18 + 0.03 * flyer.y;
    float light = 0.4 + 0.2 * flyer.y;
    float larger = glow.r + glow.g + glow.b > 0.0 ? light : shadow;
    float size = length(MODEL_MATRIX[0].xyz) * larger;
    shadowSize = shadow / larger;
    place = VERTEX.xz;
    strength = flyer.y > -0.1 ? 0.5 / (1.0 + 0.5 * flyer.y) : 0.0;
    vec4 seen = VIEW_MATRIX * vec4(flyer.x + size * place.x, 0.0, flyer.z + size * place.y, 1.0);
    POSITION = PROJECTION_MATRIX * vec4(seen.xyz * 0.995, 1.0);  // a little nearer than the ground
}
