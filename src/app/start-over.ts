let isStartingOver = false;

// It has to be the first of all that listen: whoever would keep the page comes with the team.
if (typeof window !== "undefined") {
  addEventListener("beforeunload", (event) => {
    if (isStartingOver) event.stopImmediatePropagation();
  });
}

/**
 * Loads the page anew for somebody else. Whatever the last person has open goes without a question, which only they could
 * answer; their drafts are kept for them.
 */
export function startOver(): void {
  isStartingOver = true;
  // Where the last person was may be closed to the next.
  history.replaceState(null, "", "/");
  location.reload();
}
