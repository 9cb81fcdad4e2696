/**
 * Loads the page anew for somebody else. Whatever the last person has open goes without a question, which only they could
 * answer; their drafts are kept for them.
 */
export function startOver(): void {
  addEventListener("beforeunload", (event) => event.stopImmediatePropagation(), { capture: true });
  location.reload();
}
