import * as fs from 'node:fs';
import {fileURLToPath, pathToFileURL} from 'node:url';

/** The native half of expo-file-system, on a real folder. Like the phone, it makes no folder unasked. */
export function pretendedFileSystem(folder: string) {
  class Entry {
    constructor(readonly uri: string) {}
    validatePath() {}
    get stats() {
      return fs.statSync(fileURLToPath(this.uri), {throwIfNoEntry: false});
    }
    delete() {
      fs.rmSync(fileURLToPath(this.uri), {recursive: true});
    }
  }

  class FileSystemFile extends Entry {
    get exists() {
      return this.stats?.isFile() ?? false;
    }
    async bytes() {
      return fs.readFileSync(fileURLToPath(this.uri));
    }
    write(content: string | Uint8Array, options?: {encoding?: BufferEncoding}) {
      fs.writeFileSync(fileURLToPath(this.uri), content, options);
    }
  }

  class FileSystemDirectory extends Entry {
    get exists() {
      return this.stats?.isDirectory() ?? false;
    }
    create(options?: {intermediates?: boolean}) {
      fs.mkdirSync(fileURLToPath(this.uri), {recursive: options?.intermediates});
    }
    listAsRecords() {
      const path = fileURLToPath(this.uri);
      return fs
        .readdirSync(path, {withFileTypes: true})
        .map((entry) => ({isDirectory: entry.isDirectory(), uri: pathToFileURL(`${path}/${entry.name}`).href}));
    }
  }

  return {
    FileSystemFile,
    FileSystemDirectory,
    documentDirectory: `${pathToFileURL(folder).href}/`,
    async downloadFileAsync(url: string, file: FileSystemFile) {
      file.write(new Uint8Array(await (await fetch(url)).arrayBuffer()));
      return file.uri;
    },
  };
}
