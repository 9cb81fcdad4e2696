import { type ComponentProps, useEffect, useRef, useState } from "react";
import { appendImageRetryParameter, imageRetryDelaysMs } from "./image-retry";

interface RetryingImageProps extends Omit<ComponentProps<"img">, "src" | "onError"> {
  src: string;
  /** Starts over when it changes; the address unless given. */
  retryKey?: string;
  /** The image could not be had after every retry. */
  onPermanentError?: () => void;
}

/** An image that tries again with growing waits: a file just uploaded may not be ready yet. */
export function RetryingImage({ retryKey, ...props }: RetryingImageProps) {
  return <Attempts key={`${props.src}\n${retryKey ?? props.src}`} {...props} />;
}

function Attempts({ src, onPermanentError, onLoad, alt, ...image }: Omit<RetryingImageProps, "retryKey">) {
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
      alt={alt ?? ""}
      src={appendImageRetryParameter(src, attempt)}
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
