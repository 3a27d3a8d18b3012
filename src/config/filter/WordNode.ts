/** A node of the word tree: one level per character, made when a text first reaches it. */
export class WordNode {
  isEnd = false;
  private children: Map<number, WordNode> | undefined;

  /** Takes the words that go on below the node. An empty one is never found. */
  constructor(
    private words: string[] = [],
    private readonly depth = 0,
  ) {}

  getChild(character: string): WordNode | undefined {
    this.children ??= this.grow();
    return this.children.get(character.charCodeAt(0));
  }

  private grow(): Map<number, WordNode> {
    const children = new Map<number, WordNode>();
    for (const word of this.words) {
      const code = word.charCodeAt(this.depth);
      let child = children.get(code);
      if (child === undefined) {
        child = new WordNode([], this.depth + 1);
        children.set(code, child);
      }
      if (word.length === child.depth) child.isEnd = true;
      else child.words.push(word);
    }
    // Not emptied: the first node's words are the caller's.
    this.words = [];
    return children;
  }
}
