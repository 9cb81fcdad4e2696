import { Callout } from "./Callout";

interface LoadFailureProps {
  /** What could not be had, from `usePagedList` or `useAnswer`; nothing shows unless it has failed. */
  of: { readonly failure: object | undefined; readonly reload: () => void };
  /** Says so. */
  children: string;
}

export function LoadFailure({ of: { failure, reload }, children }: LoadFailureProps) {
  return (
    failure && (
      <Callout kind="danger" onRetry={reload}>
        {children}
      </Callout>
    )
  );
}
