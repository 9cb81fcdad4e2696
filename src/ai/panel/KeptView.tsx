import { createContext, type ReactNode, use } from "react";
import { useCore } from "../../core/context";

/** Whether the view around stands behind another one. */
const OutOfSight = createContext(false);

interface KeptViewProps {
  className?: string;
  isShown: boolean;
  children: ReactNode;
}

/** What stays as it was left while something else shows. */
export function KeptView({ className, isShown, children }: KeptViewProps) {
  return (
    <div className={className} hidden={!isShown}>
      <OutOfSight value={!isShown}>{children}</OutOfSight>
    </div>
  );
}

export const useInSight = (): boolean => !use(OutOfSight);

/** For the failures in a kept view: gives back the words, and tells them to whoever looks at something else by then. */
export function useFailureTeller(): (text: string) => string {
  const core = useCore();
  const isInSight = useInSight();
  return (text) => {
    if (!isInSight) core.notify({ text });
    return text;
  };
}
