import { Line } from "./line";

let waiting = 0;

/** A line of what people have pressed: as long as something in it waits for its turn, it would be lost with the page. */
export class PressLine extends Line {
  override add<Result>(job: () => Promise<Result>): Promise<Result> {
    waiting += 1;
    return super.add(() => {
      waiting -= 1;
      return job();
    });
  }
}

/** Whether something still waits that would go with the page. */
export const isPressWaiting = (): boolean => waiting > 0;
