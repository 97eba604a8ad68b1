# What the build makes of data/, beside the program in bin/content.
