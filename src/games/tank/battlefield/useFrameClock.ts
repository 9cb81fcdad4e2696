import { useEffect, useState } from "react";

/** The server's time at every frame, counted on from the last moment that is known. */
export function useFrameClock(now: number): number {
  const [frame, setFrame] = useState({ now, time: now });
  useEffect(() => {
    const start = performance.now();
    let request = requestAnimationFrame(function advance(time) {
      setFrame({ now, time: now + Math.max(0, time - start) });
      request = requestAnimationFrame(advance);
    });
    return () => cancelAnimationFrame(request);
  }, [now]);
  // What a frame has counted from another moment is worth nothing any more.
  return frame.now === now ? frame.time : now;
}
