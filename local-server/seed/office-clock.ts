/**
 * Steps backwards from a starting time and moves each result into opening hours, 08:50 to 18:40.
 * The moment is kept between calls, so each one continues from the last.
 */
const minute = 60_000;
const day = 24 * 60 * minute;
const seoulOffset = 9 * 60 * minute;
const opening = (8 * 60 + 50) * minute;
const closing = (18 * 60 + 40) * minute;

/** Goes back in time through the office's hours in Seoul, Monday to Friday. */
export class OfficeClock {
  #moment: number;

  constructor(now: number) {
    this.#moment = now;
  }

  back(minutes: number): string {
    this.#moment -= minutes * minute;
    const local = this.#moment + seoulOffset;
    const time = local % day;
    if (time > closing) this.#moment += closing - time;
    if (time < opening) this.#closeDayBefore();
    while ([0, 6].includes(new Date(this.#moment + seoulOffset).getUTCDay())) this.#closeDayBefore();
    return new Date(this.#moment).toISOString();
  }

  #closeDayBefore(): void {
    const local = this.#moment + seoulOffset;
    // From 08:00 local time this goes back eight hours to midnight, then to 18:40 the day before.
    this.#moment += closing - day - (local % day);
  }
}
