import { useEffect, useEffectEvent, useRef } from "react";

/**
 * The returned function sends a form. Whoever goes on in it while something is being saved, and sends that, too, has both
 * saved: it is sent once more then, if it `hasRest` that is not saved yet.
 */
export function useSubmitting(busy: boolean, hasRest: boolean, send: () => void): () => void {
  const isSentAgain = useRef(false);
  const sendRest = useEffectEvent(() => {
    if (isSentAgain.current && hasRest) send();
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
