/** Lets one action run at a time: a trigger that does not acquire the guard is dropped, not queued. */
export class SingleFlightGuard {
  #active = false;

  get isActive(): boolean {
    return this.#active;
  }

  tryAcquire(): boolean {
    if (this.#active) return false;
    this.#active = true;
    return true;
  }

  release(): void {
    this.#active = false;
  }
}
