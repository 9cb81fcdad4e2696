import { useKeptFocus } from "../../ui/useKeptFocus";
import type { useConsoleDraft } from "./useConsoleDraft";
import { usePageAction } from "./usePageAction";

/** Something that a page does beside saving its form, such as a test. The form's last line says what became of it. */
export function useFormAction<Arguments extends readonly unknown[]>(
  form: Pick<ReturnType<typeof useConsoleDraft>, "report">,
  /** Answers with what to say of its success. */
  perform: (...args: Arguments) => Promise<string>,
  describeFailure: (failure: unknown, ...args: Arguments) => string,
) {
  const { run, busy, running } = usePageAction(
    perform,
    (failure, ...args: Arguments) => {
      const error = describeFailure(failure, ...args);
      form.report({ error });
      return error;
    },
    (success) => form.report({ success }),
  );
  // Pages disable their buttons meanwhile, the one that was pressed too.
  useKeptFocus(busy);
  return {
    /** What the run under way was given. */
    running,
    async run(...args: Arguments): Promise<void> {
      if (busy) return;
      form.report();
      await run(...args);
    },
  };
}
