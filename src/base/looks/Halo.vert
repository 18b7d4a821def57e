VARYING vec2 place;
VARYING float far;

// Always faces the viewer. From afar a light outshines what carries it: there the halo is brighter and lies in front.
void MAIN() {
    place = VERTEX.xy * 2.0;
    vec4 center = VIEW_MATRIX * MODEL_MATRIX * vec4(0.0, 0.0, 0.0, 1.0);
    far = smoothstep(1.0, 5.0, length(center.xyz));
    center.xyz -= normalize(center.xyz) * size * far;
    POSITION = PROJECTION_MATRIX * (center + vec4(VERTEX.xy * size * (1.0 + 0.5 * far), 0.0, 0.0));
}
