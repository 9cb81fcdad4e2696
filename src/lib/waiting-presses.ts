let waiting = 0;

/** Notes that something which somebody has pressed waits for its turn; the returned function says that it has come. */
export function noteWaitingPress(): () => void {
  waiting += 1;
  return () => {
    waiting -= 1;
  };
}

/** Whether something still waits that would go with the page. */
export const isPressWaiting = (): boolean => waiting > 0;
