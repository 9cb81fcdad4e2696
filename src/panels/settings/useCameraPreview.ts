import { useCallback, useEffect, useRef, useState } from "react";

function choose(deviceId: string): true | MediaTrackConstraints {
  return deviceId === "default" || { deviceId: { exact: deviceId } };
}

/**
 * Lets the person see the chosen camera and hear nothing. At most one stream runs: the next one, `stop` and leaving
 * the screen end it, also where the browser grants it only afterwards.
 */
export function useCameraPreview() {
  const [stream, setStream] = useState<MediaStream>();
  const run = useRef<AbortController>(undefined);

  const stop = useCallback(() => {
    run.current?.abort();
    setStream(undefined);
  }, []);
  useEffect(() => () => run.current?.abort(), []);

  const start = async (microphoneId: string, cameraId: string) => {
    stop();
    const controller = new AbortController();
    run.current = controller;
    const wanted = { audio: choose(microphoneId), video: choose(cameraId) };
    const granted = await navigator.mediaDevices.getUserMedia(wanted).catch((failure) => {
      if (!controller.signal.aborted) throw failure;
    });
    if (granted === undefined) return;
    const end = () => {
      for (const track of granted.getTracks()) track.stop();
    };
    if (controller.signal.aborted) {
      end();
      return;
    }
    controller.signal.addEventListener("abort", end);
    setStream(granted);
  };
  return { stream, start, stop };
}
