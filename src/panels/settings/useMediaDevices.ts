import { useCallback, useEffect, useState } from "react";

/** The microphones, speakers and cameras that the browser tells of; a failure leaves the known ones. */
export function useMediaDevices() {
  const [devices, setDevices] = useState<readonly MediaDeviceInfo[]>([]);
  const [isDetecting, setDetecting] = useState(false);

  const detect = useCallback(async () => {
    // Browsers offer media devices to secure pages only.
    if (!("mediaDevices" in navigator)) return;
    setDetecting(true);
    try {
      setDevices(await navigator.mediaDevices.enumerateDevices());
    } catch {
      // The list can be asked for again.
    }
    setDetecting(false);
  }, []);
  useEffect(() => {
    void detect();
  }, [detect]);

  return { devices, isDetecting, detect };
}
