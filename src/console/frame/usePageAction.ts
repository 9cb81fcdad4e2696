import { useContext } from "react";
import { useAction } from "../../ui/useAction";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import { PartName } from "./part-name";

/** A `useAction` whose failure names the page for whoever has gone on to another. */
export function usePageAction<Arguments extends readonly unknown[], Result>(
  perform: (...args: Arguments) => Promise<Result>,
  describeFailure: (failure: unknown, ...args: Arguments) => string,
  onDone?: (result: Result) => void,
) {
  const nameOnceLeft = useNamingOnceLeft(useContext(PartName));
  return useAction(
    perform,
    (failure, ...args: Arguments) => nameOnceLeft(describeFailure(failure, ...args)),
    onDone,
  );
}
