import { useAction } from "../../ui/useAction";
import { useNamingOnceLeft } from "./part-name";

/** A `useAction` whose failure names the page for whoever has gone on to another. */
export function usePageAction<Arguments extends readonly unknown[], Result>(
  perform: (...args: Arguments) => Promise<Result>,
  describeFailure: (failure: unknown, ...args: Arguments) => string,
  onDone?: (result: Result) => void,
) {
  const nameOnceLeft = useNamingOnceLeft();
  return useAction(
    perform,
    (failure, ...args: Arguments) => nameOnceLeft(describeFailure(failure, ...args)),
    onDone,
  );
}
