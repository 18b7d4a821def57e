// Lets the brightest parts of the picture shine over their surroundings, and gives it more contrast.
void MAIN() {
    vec3 around = vec3(0.0);
    for (int x = -3; x <= 3; ++x) {
        for (int y = -3; y <= 3; ++y) {
            vec3 near = texture(INPUT, INPUT_UV + vec2(x, y) * 5.0 / INPUT_SIZE).rgb;
            float weight = exp(-float(x * x + y * y) / 6.0) / 18.0;
            around += weight * near * smoothstep(0.9, 1.0, max(near.r, max(near.g, near.b)));
        }
    }
    vec3 color = texture(INPUT, INPUT_UV).rgb;
    FRAGCOLOR = vec4(mix(color, smoothstep(0.0, 1.0, color), contrast) + shine * around, 1.0);
}
