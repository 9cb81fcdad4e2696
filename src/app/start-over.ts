import { goUnasked } from "../lib/leave-page";

/**
 * Loads the page anew for somebody else. Whatever the last person has open goes without a question, which only they could
 * answer; their drafts are kept for them.
 */
export function startOver(): void {
  goUnasked();
  // Where the last person was may be closed to the next.
  history.replaceState(null, "", "/");
  location.reload();
}
