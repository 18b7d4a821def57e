VARYING vec3 paint;

void MAIN() {
    BASE_COLOR = vec4(tint.rgb * paint, 1.0);
    ROUGHNESS = mix(0.9, 0.3, gloss);
    SPECULAR_AMOUNT = 0.4;

    float facing = max(0.0, dot(VIEW_VECTOR, normalize(VAR_WORLD_NORMAL)));
    EMISSIVE_COLOR = glow.rgb * (1.0 + 0.6 * facing) + vec3(0.1 * facing * (glow.r + glow.g + glow.b));
}

// How much light is left beside a wall that is this far off and faces `inward`.
float besideWall(float distance, vec3 inward, vec3 normal) {
    return 1.0 - 0.3 * (1.0 - max(0.0, dot(normal, inward))) * exp(-2.2 * max(distance, 0.0));
}

float inRoom(vec3 place, vec3 normal) {
    vec3 edge = vec3(room.x / 2.0, room.y, room.z / 2.0);
    return besideWall(place.y, vec3(0.0, 1.0, 0.0), normal) * besideWall(edge.y - place.y, vec3(0.0, -1.0, 0.0), normal) *
           besideWall(edge.x + place.x, vec3(1.0, 0.0, 0.0), normal) *
           besideWall(edge.x - place.x, vec3(-1.0, 0.0, 0.0), normal) *
           besideWall(edge.z + place.z, vec3(0.0, 0.0, 1.0), normal) *
           besideWall(edge.z - place.z, vec3(0.0, 0.0, -1.0), normal);
}

void AMBIENT_LIGHT() {
    const vec3 above = vec3(0.97, 1.0, 1.05);
    const vec3 beside = vec3(0.86, 0.84, 0.82);
    const vec3 below = vec3(0.84, 0.75, 0.66);
    vec3 light = mix(beside, NORMAL.y > 0.0 ? above : below, abs(NORMAL.y));
    if (room.x > 0.0) light *= inRoom(VAR_WORLD_POSITION, NORMAL);

    vec3 mirrored = reflect(-VIEW_VECTOR, NORMAL);
    float blur = mix(0.5, 0.08, gloss);
    float window = smoothstep(-blur, blur, 0.3 - abs(mirrored.x - 0.1)) * smoothstep(-blur, blur, mirrored.y - 0.55);
    vec3 surroundings = mix(below, above, smoothstep(-0.4, 0.4, mirrored.y)) + vec3(5.0) * window;
    float mirroring = gloss * (0.04 + 0.5 * pow(1.0 - max(0.0, dot(VIEW_VECTOR, NORMAL)), 5.0));

    // The paint colors all diffuse light, but not what it mirrors.
    DIFFUSE += TOTAL_AMBIENT_COLOR * (light + surroundings * mirroring / max(paint, vec3(0.01)));
}
