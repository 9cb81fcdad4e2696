import { type ComponentProps, useEffect, useRef, useState } from "react";
import type { Attachment } from "../contracts/attachments";
import { useRetryOnline } from "./useRetryOnline";

/** Waits before each further try. */
const retryDelaysMs = [500, 1_000, 2_000, 4_000, 8_000, 15_000, 30_000];

/** A new address for every further try, since the browser remembers the failed one. */
function buildAttemptUrl(url: string, attempt: number): string {
  return attempt === 0 ? url : `${url}${url.includes("?") ? "&" : "?"}image_retry=${attempt}`;
}

interface RetryingImageProps extends Omit<ComponentProps<"img">, "src" | "onError"> {
  file: Pick<Attachment, "url" | "fileName" | "securityScanStatus">;
  /** The image could not be had after every retry. */
  onPermanentError?: () => void;
}

/** A file's picture. It tries again with growing waits, as one just uploaded may not be ready yet. */
export function RetryingImage(props: RetryingImageProps) {
  const { url, securityScanStatus } = props.file;
  // Once its scan has ended, a picture can be had that could not before.
  return <Attempts key={`${url} ${securityScanStatus}`} {...props} />;
}

function Attempts({
  file: { url, fileName },
  alt = fileName,
  onPermanentError,
  onLoad,
  ...image
}: RetryingImageProps) {
  const [attempt, setAttempt] = useState(0);
  const [hasCome, setCome] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const reported = useRef(false);
  useEffect(() => () => clearTimeout(timer.current), []);

  function stopWaiting() {
    clearTimeout(timer.current);
    timer.current = undefined;
  }

  function retry() {
    stopWaiting();
    setAttempt((count) => count + 1);
  }
  useRetryOnline(hasFailed, retry);

  function retryLater() {
    setFailed(true);
    if (timer.current !== undefined) return;
    const delay = retryDelaysMs[attempt];
    if (delay !== undefined) timer.current = setTimeout(retry, delay);
    else if (!reported.current) {
      reported.current = true;
      onPermanentError?.();
    }
  }

  return (
    <img
      {...image}
      alt={alt}
      src={buildAttemptUrl(url, attempt)}
      aria-busy={!hasCome || undefined}
      onError={retryLater}
      onLoad={(event) => {
        stopWaiting();
        setCome(true);
        setFailed(false);
        reported.current = false;
        onLoad?.(event);
      }}
    />
  );
}
