// The program's folders and its company: the first start makes the sample company in the user's own data
// folder.
#pragma once

// Sets the host's variables and opens the books. False, after a message, when the company could not be
// prepared.
bool otworzProgram();
