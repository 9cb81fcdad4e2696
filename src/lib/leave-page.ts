/** Asked when somebody does what takes the page away; a listener that cancels it keeps the page. */
export const leavePageEvent = "pellora:leave-page";

/** Whether the page may go now: whatever would end with it, such as a call, asks the person first. */
export function mayPageGo(): boolean {
  return dispatchEvent(new Event(leavePageEvent, { cancelable: true }));
}
