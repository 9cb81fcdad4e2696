import { type ComponentProps, useEffect, useRef, useState } from "react";
import type { Attachment } from "../contracts/messages";
import { appendImageRetryParameter, imageRetryDelaysMs } from "./image-retry";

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
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const reported = useRef(false);
  useEffect(() => () => clearTimeout(timer.current), []);

  function retryLater() {
    if (timer.current !== undefined) return;
    const delay = imageRetryDelaysMs[attempt];
    if (delay !== undefined) {
      timer.current = setTimeout(() => {
        timer.current = undefined;
        setAttempt(attempt + 1);
      }, delay);
    } else if (!reported.current) {
      reported.current = true;
      onPermanentError?.();
    }
  }

  return (
    <img
      {...image}
      alt={alt}
      src={appendImageRetryParameter(url, attempt)}
      onError={retryLater}
      onLoad={(event) => {
        clearTimeout(timer.current);
        timer.current = undefined;
        reported.current = false;
        onLoad?.(event);
      }}
    />
  );
}
