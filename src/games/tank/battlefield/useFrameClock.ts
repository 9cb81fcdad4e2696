import { useEffect, useLayoutEffect, useRef, useState } from "react";

/** What flies would stutter if every small correction of the server's time could be seen. */
const toleratedMs = 250;

/**
 * The server's time at every frame, for as long as anything moves. It runs on by itself unless it is far from the time
 * that is given.
 */
export function useFrameClock(now: number, until = Number.POSITIVE_INFINITY): number {
  const [time, setTime] = useState(now);
  /** How far the server's time is ahead of that of the frames. */
  const ahead = useRef(Number.POSITIVE_INFINITY);
  useLayoutEffect(() => {
    const given = now - performance.now();
    if (Math.abs(given - ahead.current) <= toleratedMs) return;
    ahead.current = given;
    setTime(now);
  }, [now]);
  useEffect(() => {
    let request = requestAnimationFrame(function advance(frame) {
      const next = ahead.current + frame;
      setTime(next);
      if (next < until) request = requestAnimationFrame(advance);
    });
    return () => cancelAnimationFrame(request);
  }, [until]);
  return time;
}
