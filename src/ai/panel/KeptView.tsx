import { createContext, type ReactNode, use } from "react";
import { useCore } from "../../core/context";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";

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

/**
 * For the failures in a kept view: gives back the words, and tells them to whoever looks at something else by then, with the
 * name of what they are about.
 */
export function useFailureTeller(name = ""): (text: string) => string {
  const core = useCore();
  const isInSight = useInSight();
  const nameOnceLeft = useNamingOnceLeft(name, isInSight);
  return (text) => {
    const told = nameOnceLeft(text);
    if (!isInSight) core.notify({ text: told });
    return told;
  };
}
