import { createContext, type ReactNode, use } from "react";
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
  const isAroundInSight = useInSight();
  return (
    <div className={className} hidden={!isShown}>
      <OutOfSight value={!isShown || !isAroundInSight}>{children}</OutOfSight>
    </div>
  );
}

export const useInSight = (): boolean => !use(OutOfSight);

/** `useNamingOnceLeft` for the failures in a kept view. */
export const useFailureTeller = (name = ""): ((text: string) => string) =>
  useNamingOnceLeft(name, useInSight());
