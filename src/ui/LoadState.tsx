import type { ReactNode } from "react";
import { Callout } from "./Callout";
import { Loading } from "./Loading";

interface LoadStateProps<Data> {
  /** Undefined until loaded; an empty list shows `empty`. */
  data: Data | undefined;
  error?: string | undefined;
  /** Offers to try again what failed. */
  onRetry?: () => void;
  loading: string;
  /** The shape of what comes. */
  shape?: "people" | "cards";
  empty?: ReactNode;
  children: (data: Data) => ReactNode;
}

/** What stands where data will be: the shape of it while loading, what failed, what is missing, or the data. */
export function LoadState<Data>({
  data,
  error,
  onRetry,
  loading,
  shape,
  empty,
  children,
}: LoadStateProps<Data>) {
  const isEmpty = Array.isArray(data) && data.length === 0;
  return (
    <>
      {error && (
        <Callout kind="danger" onRetry={onRetry}>
          {error}
        </Callout>
      )}
      {data === undefined && !error && <Loading text={loading} shape={shape} />}
      {data !== undefined && (isEmpty && empty !== undefined ? empty : children(data))}
    </>
  );
}
