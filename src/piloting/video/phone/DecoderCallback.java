package com.quorvex.k27.videocode;

import java.lang.reflect.Method;
import java.lang.reflect.Proxy;

// Starts the decoder of the maker's library, and hands what it calls back on to C++.
public final class DecoderCallback {
    private static native void onSize(int width, int height);
    private static native void onFrame(byte[] frame);

    // The decoder; null when the library has none.
    public static Object start(String ip, int port) {
        try {
            Class<?> type = Class.forName("com.travolen.mylibrary.decode.MediaCodecManager");
            Object manager = type.getMethod("getInstance").invoke(null);
            Method getFrame = type.getMethod("GetFrameYUVBuffer");
            for (Method start : type.getMethods()) {
                if (!start.getName().equals("Start") || start.getParameterCount() != 3) continue;
                Class<?> callback = start.getParameterTypes()[2];
                start.invoke(manager, ip, port,
                    Proxy.newProxyInstance(callback.getClassLoader(), new Class<?>[] {callback}, (proxy, method, values) -> {
                        switch (method.getName()) {
                            case "resultCall": onFrame((byte[]) getFrame.invoke(manager)); return null;
                            case "widthHeightChange": onSize((Integer) values[0], (Integer) values[1]); return null;
                            case "equals": return proxy == values[0];
                            case "hashCode": return System.identityHashCode(proxy);
                            case "toString": return "DecoderCallback";
                            default: return null;
                        }
                    }));
                return manager;
            }
        } catch (ReflectiveOperationException error) {
            android.util.Log.w("DecoderCallback", error);
        }
        return null;
    }
}
