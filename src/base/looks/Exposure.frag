void MAIN() {
    FRAGCOLOR = vec4(texture(INPUT, INPUT_UV).rgb * brightness, 1.0);
}
