import { useState } from "react";
import type { useConsoleDraft } from "./useConsoleDraft";

/** Something that a page does beside saving its form, such as a test. The form's last line says what became of it. */
export function useFormAction<Arguments extends readonly unknown[]>(
  form: Pick<ReturnType<typeof useConsoleDraft>, "report">,
  /** Answers with what to say of its success. */
  perform: (...args: Arguments) => Promise<string>,
  describeFailure: (failure: unknown, ...args: Arguments) => string,
) {
  const [running, setRunning] = useState<Arguments>();
  return {
    /** What the run under way was given. */
    running,
    async run(...args: Arguments): Promise<void> {
      if (running) return;
      setRunning(args);
      form.report();
      try {
        form.report({ success: await perform(...args) });
      } catch (failure) {
        form.report({ error: describeFailure(failure, ...args) });
      }
      setRunning(undefined);
    },
  };
}
