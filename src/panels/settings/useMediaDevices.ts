import { useAnswer } from "../../ui/useAnswer";

/** The microphones, speakers and cameras that the browser tells of; a failure leaves the known ones. */
export function useMediaDevices() {
  const { answer, isPending, reload } = useAnswer("devices", async () =>
    // Browsers offer media devices to secure pages only.
    "mediaDevices" in navigator ? navigator.mediaDevices.enumerateDevices() : [],
  );
  return { devices: answer ?? [], isDetecting: isPending, detect: reload };
}
