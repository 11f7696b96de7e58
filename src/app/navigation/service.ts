interface Navigator {
  goBack(): void;
}

let navigator: Navigator | null | undefined;

/** The last root that registers its navigator is the one that moves. */
export function setTopLevelNavigator(container: Navigator | null | undefined): void {
  navigator = container;
}

export function goBack(): void {
  navigator?.goBack();
}
