import { useEffect, useEffectEvent, useRef } from "react";

/**
 * The returned function sends a form. Whoever goes on in it while something is being saved, and sends that, too, has both
 * saved: it is sent once more then, unless there `isRest` nothing of it.
 */
export function useSubmitting(busy: boolean, isRest: boolean, send: () => void): () => void {
  const isSentAgain = useRef(false);
  const sendRest = useEffectEvent(() => {
    if (isSentAgain.current && isRest) send();
    isSentAgain.current = false;
  });
  useEffect(() => {
    if (!busy) sendRest();
  }, [busy]);
  return () => {
    isSentAgain.current = busy;
    if (!busy) send();
  };
}
