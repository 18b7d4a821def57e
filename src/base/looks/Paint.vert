VARYING vec3 paint;

void MAIN() {
    paint = COLOR.rgb;
}
